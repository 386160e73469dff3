# The server that stands in for the real ones, and what starts and uses it.
file(GLOB_RECURSE standin_server CONFIGURE_DEPENDS standin/server/*.cpp)
add_executable(standin ${standin_server})
target_link_libraries(standin PRIVATE engine ${client_folders} cpp-httplib)
target_precompile_headers(standin REUSE_FROM headers)
set(player standin/Album.cpp standin/ChannelHost.cpp standin/Road.cpp standin/Sight.cpp standin/StandIn.cpp
           standin/TestPlayer.cpp standin/Tour.cpp standin/VillageRoad.cpp)

add_executable(client main.cpp standin/Walk.cpp ${player})
target_link_libraries(client PRIVATE engine ${client_folders})
target_precompile_headers(client REUSE_FROM headers)
add_dependencies(client packed standin)

# Writes a sound as a file (see tools/hear).
add_executable(hear EXCLUDE_FROM_ALL tools/Hear.cpp)
target_link_libraries(hear PRIVATE engine)
target_precompile_headers(hear REUSE_FROM headers)

# Records a film (see tools/film).
add_executable(film EXCLUDE_FROM_ALL tools/Film.cpp)
target_link_libraries(film PRIVATE engine)
target_precompile_headers(film REUSE_FROM headers)

if(TESTS)
  find_package(GTest REQUIRED)
  join_tests(test_batches)
  add_executable(tests ${test_batches} ${player})
  target_link_libraries(tests PRIVATE engine ${client_folders} GTest::gtest protobuf::libprotobuf cpp-httplib)
  target_precompile_headers(tests PRIVATE <tests/Precompiled.h>)
  add_dependencies(tests packed standin)
endif()

if(BENCHES)
  find_package(benchmark REQUIRED)
  find_package(GTest REQUIRED)
  join_folder(bench_batches benches)
  # RapidJSON holds a member that cannot compile, and that nobody uses.
  set_source_files_properties(${bench_batches} PROPERTIES COMPILE_OPTIONS
                              "-fdelayed-template-parsing;-Wno-delayed-template-parsing-in-cxx20")
  add_protoc_classes(protoc_sources)
  # The whole client is measured with the tests' own line and server.
  join_sources(bench_batches 4 tests/EnterScene.cpp tests/FakeLine.cpp tests/GameTest.cpp tests/GiveChat.cpp
               tests/GiveItem.cpp tests/GiveRole.cpp tests/OpenFeature.cpp tests/sweep/Client.cpp)
  add_executable(benches ${bench_batches} ${protoc_sources} ${player})
  target_link_libraries(benches PRIVATE engine ${client_folders} benchmark::benchmark GTest::gtest
                                        protobuf::libprotobuf)
  target_precompile_headers(benches REUSE_FROM headers)
  add_dependencies(benches packed standin)
endif()
