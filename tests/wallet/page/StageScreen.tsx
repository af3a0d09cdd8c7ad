/*
 * Renders what the stage atom holds: a bench, a gallery section, or nothing while it is empty.
 */
import {useAtomValue} from 'jotai'
import {GalleryScreen} from '@/features/testkits/gallery/GalleryScreen'
import {stageAtom} from './stage'

export function StageScreen() {
  const stage = useAtomValue(stageAtom)
  if (!stage) return null
  if ('bench' in stage) return stage.bench
  return <GalleryScreen only={stage.gallerySection} />
}
