const keyboards = ['decimal', 'numeric', 'tel']

/** A Chinese keyboard may be set to wide characters: who types ３。５ where a figure belongs means 3.5. */
export function typePlainly({ target }: Event) {
  const input = target as HTMLInputElement
  if (!keyboards.includes(input.inputMode)) return
  const plain = input.value.normalize('NFKC').replace(/。/g, '.')
  if (plain === input.value) return
  const place = input.selectionStart
  input.value = plain
  input.setSelectionRange(place, place)
}
