# The schema in net/messages/ becomes one header and one source of plain records a file (see tools/Records.cpp).
find_package(Protobuf REQUIRED)
add_executable(records tools/Records.cpp)
set_target_properties(records PROPERTIES COMPILE_OPTIONS "" LINK_OPTIONS "")  # the same for every preset
target_link_libraries(records PRIVATE protobuf::libprotoc protobuf::libprotobuf)

file(GLOB schema CONFIGURE_DEPENDS RELATIVE ${CMAKE_SOURCE_DIR} net/messages/*.proto)
set(generated ${CMAKE_BINARY_DIR}/generated)
set(record_sources ${generated}/net/messages/Registry.cpp)
set(record_headers)
foreach(file IN LISTS schema)
  if(NOT file MATCHES "Options")
    string(REPLACE ".proto" "" stem ${file})
    list(APPEND record_sources ${generated}/${stem}.cpp)
    list(APPEND record_headers ${generated}/${stem}.h)
  endif()
endforeach()
# Written beside, then copied where they differ: a changed message compiles only what includes its file.
set(written ${CMAKE_BINARY_DIR}/written)
set(copied ${record_sources} ${record_headers})
list(TRANSFORM copied REPLACE "^${generated}" "${written}")
file(MAKE_DIRECTORY ${generated}/net/messages ${written})
add_custom_command(
  OUTPUT ${record_sources} ${record_headers}
  COMMAND protobuf::protoc --plugin=protoc-gen-records=$<TARGET_FILE:records> --records_out=${written} -I . ${schema}
  COMMAND ${CMAKE_COMMAND} -E copy_if_different ${copied} ${generated}/net/messages
  DEPENDS records ${schema}
  WORKING_DIRECTORY ${CMAKE_SOURCE_DIR}
  VERBATIM)
add_custom_target(record_headers DEPENDS ${record_headers})
add_dependencies(libraries record_headers)
target_include_directories(libraries INTERFACE ${generated})

add_library(messages OBJECT ${record_sources})
target_include_directories(messages PRIVATE ${CMAKE_SOURCE_DIR})
target_link_libraries(messages PRIVATE libraries)
target_precompile_headers(messages REUSE_FROM headers)
list(APPEND client_folders messages)

# The classes that protoc itself makes of the schema, for comparison.
function(add_protoc_classes out)
  list(TRANSFORM schema REPLACE "(.*).proto" "${CMAKE_BINARY_DIR}/protoc/\\1.pb.cc" OUTPUT_VARIABLE sources)
  file(MAKE_DIRECTORY ${CMAKE_BINARY_DIR}/protoc)
  add_custom_command(
    OUTPUT ${sources}
    COMMAND protobuf::protoc --cpp_out=${CMAKE_BINARY_DIR}/protoc -I . ${schema}
    DEPENDS ${schema}
    WORKING_DIRECTORY ${CMAKE_SOURCE_DIR}
    VERBATIM)
  set_source_files_properties(${sources} PROPERTIES
    SKIP_PRECOMPILE_HEADERS ON COMPILE_OPTIONS "-w;-DNDEBUG;-I${CMAKE_BINARY_DIR}/protoc")
  set(${out} ${sources} PARENT_SCOPE)
endfunction()
