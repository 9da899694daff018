/** Reads a file whole, one of the app's own or any other. */
export async function fetchFile(address: string, ...options: [RequestInit?]) {
  // An iPhone fetches no address with Chinese letters or spaces as they are.
  const reply = await fetch(new URL(address, location.href).href, ...options)
  if (!reply.ok) throw new Error(`${address}: ${reply.status}`)
  return reply.blob()
}
