import type {ReportLines} from './ReportLines'

export const reportLines: ReportLines = onLines => ({
  onTextLayout: ({nativeEvent}) => onLines(nativeEvent.lines.map(line => line.text)),
})
