import {tellStories} from './tellStories'

tellStories('ios')
