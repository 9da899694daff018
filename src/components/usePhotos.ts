import { computed, onBeforeUnmount, type Ref, reactive, ref, watch } from 'vue'
import { storePicture, Unreadable } from '@/backend/storeFile'
import { useUploads } from '@/composables/uploads'

interface Photo {
  /** What is shown: the chosen file itself, or a stored picture. */
  src: string
  /** Where it is stored, once it is. */
  address?: string
  file?: File
  failed?: boolean
  /** Ends the wait for its upload. */
  control?: AbortController
}

/** Pictures that are uploaded when they are added. `addresses` holds those that are stored. */
export function usePhotos(addresses: Ref<string[]>) {
  const uploads = useUploads()
  const photos = ref<Photo[]>([])
  const stored = computed(() => photos.value.flatMap(({ address }) => address ?? []))
  const busy = computed(() => photos.value.some(({ address, failed }) => !address && !failed))

  watch(
    addresses,
    now => {
      if (now.join() === stored.value.join()) return
      const unsent = photos.value.filter(({ address }) => !address)
      photos.value = [...now.map(address => ({ src: address, address })), ...unsent]
    },
    { immediate: true, deep: true },
  )
  watch(stored, now => {
    addresses.value = now
  })

  function add(file: File) {
    const photo = reactive<Photo>({ src: URL.createObjectURL(file), file })
    photos.value.push(photo)
    return send(photo)
  }

  async function send(photo: Photo) {
    if (!photo.file) return
    photo.failed = false
    photo.control = new AbortController()
    const { signal } = photo.control
    try {
      photo.address = await uploads.track(photo, storePicture(photo.file, { signal }))
    } catch (problem) {
      photo.failed = true
      // To send it again would not help.
      if (problem instanceof Unreadable) remove(photos.value.indexOf(photo))
    }
  }

  const remove = (index: number) => photos.value.splice(index, 1).forEach(release)

  function release(photo: Photo) {
    uploads.leaveOut(photo)
    photo.control?.abort()
    if (photo.file) URL.revokeObjectURL(photo.src)
  }
  onBeforeUnmount(() => photos.value.forEach(release))

  return { photos, busy, add, send, remove }
}
