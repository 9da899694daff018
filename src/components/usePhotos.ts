import { computed, onBeforeUnmount, type Ref, reactive, ref, watch } from 'vue'
import { storeFile } from '@/backend/storeFile'
import { useUploads } from '@/composables/uploads'

interface Photo {
  /** What is shown: the chosen file itself, or a stored picture. */
  src: string
  /** Where it is stored, once it is. */
  address?: string
  file?: File
  failed?: boolean
  /** Ends the wait for its upload. */
  giveUp?(): void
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
    try {
      const givenUp = new Promise<undefined>(resolve => (photo.giveUp = () => resolve(undefined)))
      photo.address = await uploads.track(Promise.race([storeFile(photo.file), givenUp]))
    } catch {
      photo.failed = true
    }
  }

  const remove = (index: number) => photos.value.splice(index, 1).forEach(release)

  function release({ src, file, giveUp }: Photo) {
    giveUp?.()
    if (file) URL.revokeObjectURL(src)
  }
  onBeforeUnmount(() => photos.value.forEach(release))

  return { photos, busy, add, send, remove }
}
