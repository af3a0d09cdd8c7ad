Pod::Spec.new do |s|
  s.name           = 'FernoHelper'
  s.version        = '1.0.0'
  s.summary        = 'What the wallet needs of the phone and no package offers'
  s.author         = 'Ferno'
  s.homepage       = 'https://ferno.example'
  s.platforms      = { :ios => '16.4' }
  s.swift_version  = '5.9'
  s.source         = { :git => '' }
  s.static_framework = true
  s.dependency 'ExpoModulesCore'
  s.frameworks     = 'WebKit'
  s.source_files = '**/*.{h,m,mm,swift}'
end
