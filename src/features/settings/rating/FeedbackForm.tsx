/*
 * Shows a text field with a counter, possible warnings and two buttons, and sends what was typed.
 * The text lives in the state behind `useRateModal`, not in the form: each change goes out through
 * `onChangeFeedback` and comes back as `userFeedback`. Sending is left to `useSubmitFeedback`,
 * which closes the form on success and keeps it open on failure, so the person can try again.
 */
import {useStore} from 'jotai'
import {useState} from 'react'
import {useTranslation} from 'react-i18next'
import {TextInput, View} from 'react-native'
import {secretIn} from '@/core/keyring/seed/couldBeSecret'
import {FEEDBACK_LEN_LIMIT, rateModalStateAtom} from '@/core/settings/rating/rateModalState'
import {useRateModal} from '@/core/settings/rating/useRateModal'
import {Button} from '@/ui/components/Button'
import {SpokenText} from '@/ui/components/SpokenText'
import {allowFontScaling, Text} from '@/ui/components/Text'
import {useAction} from '@/ui/hooks/useAction'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {toast} from '@/ui/toast/toast'

interface FeedbackFormProps {
  /**
   * Not shown in the form, only passed on with the feedback.
   */
  totalBalanceText: string
  onClose: () => void
}

/** Asks a person who is not content what is wrong. */
export function FeedbackForm({totalBalanceText, onClose}: FeedbackFormProps) {
  const {styles} = useTheme2024({getStyle})
  const {t} = useTranslation()
  // The field accepts `FEEDBACK_LEN_LIMIT` characters while the counter names one less as the
  // maximum, so the text can stand one character past the number shown. `feedbackOverLimit` turns
  // the count red.
  const {userFeedback, feedbackOverLimit, isSubmitting, onChangeFeedback} = useRateModal()
  const {submit, hasFailed} = useSubmitFeedback({totalBalanceText, onClose})
  const title = t('page.nextComponent.rateModal.feedbackTitle')
  // Worked out anew on each render. The result is part of the translation key, so each kind found
  // needs its own `page.backup….alert` text, and while there is one the submit button stays
  // disabled. Undefined means that nothing was found.
  const secret = secretIn(userFeedback)
  return (
    <>
      <Text role="heading" style={styles.title}>
        {title}
      </Text>
      <View style={styles.area}>
        <TextInput
          aria-label={title}
          multiline
          autoFocus
          spellCheck={false}
          returnKeyType="done"
          // A browser knows only the older of these two.
          submitBehavior="blurAndSubmit"
          blurOnSubmit
          onSubmitEditing={() => {}}
          allowFontScaling={allowFontScaling}
          maxLength={FEEDBACK_LEN_LIMIT}
          style={styles.input}
          value={userFeedback}
          onChangeText={onChangeFeedback}
        />
        <Text style={styles.counter}>
          <Text style={feedbackOverLimit && styles.over}>{userFeedback.length}</Text>/{FEEDBACK_LEN_LIMIT - 1}
        </Text>
      </View>
      {secret && <SpokenText style={styles.failure}>{t(`page.backup${secret}.alert`)}</SpokenText>}
      {hasFailed && <SpokenText style={styles.failure}>{t('page.nextComponent.rateModal.feedbackFailed')}</SpokenText>}
      <View style={styles.buttons}>
        <Button type="ghost" title={t('global.Cancel')} containerStyle={styles.button} onPress={onClose} />
        <Button
          title={t('page.nextComponent.rateModal.feedbackSubmit')}
          disabled={!userFeedback || secret !== undefined}
          loading={isSubmitting}
          containerStyle={styles.button}
          onPress={submit}
        />
      </View>
    </>
  )
}

/** A toast would lie behind the modal, so a failure shows in the form, unless the person has left it meanwhile. */
function useSubmitFeedback({totalBalanceText, onClose}: FeedbackFormProps) {
  const {t} = useTranslation()
  const store = useStore()
  const {pushRateDetails} = useRateModal()
  const [hasFailed, setHasFailed] = useState(false)

  // The old failure is cleared first, so it doesn't stand there during a new attempt. The toast
  // and the closing come after the await: if the push rejects, both are skipped and the form stays
  // as it was.
  async function send() {
    setHasFailed(false)
    await pushRateDetails({totalBalanceText})
    toast.success(t('page.nextComponent.rateModal.feedbackSuccess'))
    onClose()
  }
  // The store is read at the moment of failure. A value taken from the render would be the one
  // from when sending began, and would miss that the modal was closed during the wait.
  function onError() {
    if (store.get(rateModalStateAtom).visible) setHasFailed(true)
    else toast.error(t('page.nextComponent.rateModal.feedbackFailed'))
  }

  const {run} = useAction(send, {onError})
  return {submit: () => void run(), hasFailed}
}

/**
 * The text area starts at 140 and can shrink to 72, no further. The failure text takes the darker
 * red on a light theme.
 */
const getStyle = createGetStyles2024(({colors2024, isLight}) => ({
  title: {...roundedFont(18, '700', 24), textAlign: 'center', color: colors2024['neutral-title-1']},
  // It gives way when the keyboard leaves little room.
  area: {height: 140, minHeight: 72, flexShrink: 1, borderRadius: 12, backgroundColor: colors2024['neutral-bg-2']},
  input: {
    ...roundedFont(16, '400', 20),
    flex: 1,
    padding: 12,
    paddingBottom: 0,
    textAlign: 'left',
    textAlignVertical: 'top',
    outlineWidth: 0,
    outlineStyle: 'solid',
    color: colors2024['neutral-title-1'],
  },
  counter: {...roundedFont(13, '400', 16), margin: 8, textAlign: 'right', color: colors2024['neutral-body']},
  over: {color: colors2024['red-default']},
  failure: {
    ...roundedFont(14, '500', 18),
    textAlign: 'center',
    color: colors2024[isLight ? 'red-dark' : 'red-default'],
  },
  buttons: {flexDirection: 'row', gap: 12},
  button: {flex: 1},
}))
