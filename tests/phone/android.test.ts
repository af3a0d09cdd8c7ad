import {tellStories} from './tellStories'

tellStories('android')
