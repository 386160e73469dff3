# Everything from outside, all of it packages of the distribution (see tools/setup).
find_package(Threads REQUIRED)
find_package(CURL REQUIRED)
find_library(fluidsynth fluidsynth REQUIRED)
foreach(library avformat avcodec swresample swscale avutil)
  find_library(${library} ${library} REQUIRED)
  list(APPEND film_libraries ${${library}})
endforeach()
find_package(Freetype REQUIRED)
find_package(OpenSSL REQUIRED)
find_package(ZLIB REQUIRED)
find_package(LibLZMA REQUIRED)
find_package(PNG REQUIRED)
find_package(SDL2 REQUIRED)
find_package(pugixml REQUIRED)
find_package(nlohmann_json REQUIRED)

add_library(libraries INTERFACE)
target_compile_definitions(libraries INTERFACE ASIO_HAS_CO_AWAIT ASIO_HAS_STD_COROUTINE ASIO_STANDALONE)
target_link_libraries(libraries INTERFACE
  CURL::libcurl
  LibLZMA::LibLZMA
  OpenSSL::Crypto
  PNG::PNG
  Threads::Threads
  ZLIB::ZLIB
  nlohmann_json::nlohmann_json
  pugixml::pugixml)
