# The packed folder: tables, texts and hand-written files of content/ in the form in which the client reads them.
# It is made at every build, as any source may name a new text.
add_custom_target(packed COMMAND ${CMAKE_SOURCE_DIR}/tools/pack ${CMAKE_SOURCE_DIR}/build/packed VERBATIM)
