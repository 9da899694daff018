// Runs in the panel's page.

/** What a form's fields say, as the nested record that their names spell. Empty fields are left out. */
function paramsOf(form) {
  const params = {}
  for (const { name, value, checked, dataset } of form.querySelectorAll('[data-kind]')) {
    // Only cleared text and number fields end here. A checkbox without a `value` attribute reports
    // `on`, so an unticked one is still sent, as `false`.
    if (value === '') continue
    const way = name.split('.')
    let holder = params
    for (const [place, step] of way.slice(0, -1).entries()) {
      // The next step decides the container. For `lines.0.stock`, `lines` becomes an array because
      // `0` is digits, `0` becomes a record, and `stock` is set on it after the loop.
      holder[step] ??= /^\d+$/.test(way[place + 1]) ? [] : {}
      holder = holder[step]
    }
    // Any kind other than boolean or number finds nothing in the record and falls back to the
    // typed text.
    holder[way.at(-1)] = { boolean: checked, number: Number(value) }[dataset.kind] ?? value
  }
  return params
}

/** Draws tables and codes anew, and leaves the forms as they were filled in. */
async function refresh() {
  const fresh = new DOMParser().parseFromString(await (await fetch('./')).text(), 'text/html')
  for (const part of document.querySelectorAll('[data-live]')) {
    // A part that the new page lacks falls back to itself and so stays as it is.
    const { innerHTML } = fresh.getElementById(part.id) ?? part
    // Writing only on a difference keeps unchanged images and nodes from being rebuilt.
    if (innerHTML !== part.innerHTML) part.innerHTML = innerHTML
  }
}

async function press(form) {
  const body = JSON.stringify(paramsOf(form))
  const { state, msg, data } = await (await fetch(form.dataset.control, { method: 'POST', body })).json()
  // A refusal comes with HTTP status 200, so the `state` in the body has to be checked.
  if (state !== 200) throw new Error(msg)
  const told = Object.entries(data).map(([name, value]) => `${name}：${JSON.stringify(value)}`)
  return ['已完成', ...told].join('\n')
}

addEventListener('submit', async event => {
  event.preventDefault()
  const output = event.target.querySelector('output')
  output.value = '…'
  try {
    output.value = await press(event.target)
    output.className = 'done'
  } catch (problem) {
    output.value = problem.message
    output.className = 'refused'
  }
  // Runs after a refusal too.
  await refresh()
})

// Coming back from the app's tab brings the tables up to date with what was done there.
addEventListener('focus', refresh)

document.querySelector('[type=search]').addEventListener('input', ({ target }) => {
  const words = target.value.trim().toLowerCase()
  document.body.classList.toggle('searching', Boolean(words))
  // An empty search matches everything, so clearing the field shows all again and the last line
  // folds the subjects.
  for (const thing of document.querySelectorAll('.area :is(.tile, form)'))
    thing.hidden = !thing.textContent.toLowerCase().includes(words)
  for (const subject of document.querySelectorAll('details')) subject.open = Boolean(words)
})
