# The packed folder: tables, texts and hand-written files of content/ in the form in which the client reads them.
file(GLOB_RECURSE content CONFIGURE_DEPENDS
     ${CMAKE_SOURCE_DIR}/content/bundles/* ${CMAKE_SOURCE_DIR}/content/packed/*
     ${CMAKE_SOURCE_DIR}/content/tables/* ${CMAKE_SOURCE_DIR}/content/texts/*
     ${CMAKE_SOURCE_DIR}/config/records/*.h)
set(packed ${CMAKE_SOURCE_DIR}/build/packed)
add_custom_command(
  OUTPUT ${packed}/index.txt
  COMMAND tools/pack ${packed}
  DEPENDS ${content} tools/pack
  WORKING_DIRECTORY ${CMAKE_SOURCE_DIR}
  VERBATIM)
add_custom_target(packed DEPENDS ${packed}/index.txt)
