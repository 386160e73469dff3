/*
 * Collects in one shared object what handlers ask for; the sets keep a single entry for equal
 * requests from the same file.
 */
#include "framework/Manifest.h"

#include "engine/Engine.h"

namespace G {

Manifest& Manifest::Kept() {
  static engine::EngineStatic<Manifest> manifest;
  return *manifest;
}

void Manifest::AddInterest(std::string_view notification, BodyKind body, std::source_location where) {
  // The notification's name is copied, but the file name is only viewed: it lasts as long as the
  // program.
  Kept().interests.insert({std::string(notification), body, where.file_name()});
}

void Manifest::AddMessage(int id, std::source_location where) { Kept().messages.insert({id, where.file_name()}); }

void Manifest::AddCommand(int id, std::source_location where) { Kept().commands.insert({id, where.file_name()}); }

}  // namespace G
