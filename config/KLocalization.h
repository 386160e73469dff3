#pragma once

#include "util/Names.h"

namespace G {

// The texts that the player sees, by id. Works before the languages are loaded, too.
struct KLocalization {
  // None when the current language lacks the id. The default only stands in while there is no module of languages.
  static Str GetLocalString(int id, const Str& defaultText = {});
  // Translates a text of the default language; what is unknown stays as it is.
  static Str GetLocalString(const Str& entry);
  // Keeps literals and views from being taken for ids.
  static Str GetLocalString(const char* entry) { return GetLocalString(Str(entry)); }

  // The default language's id of a text, or 0.
  static int GetStringId(const Str& entry);
  static bool IsDefaultLanguage();

  // An id in decimals. What is none is logged with the table's name and comes back unchanged.
  static Str GetLocalStringByStringId(const Str& id, const Str& defaultText = {}, std::string_view xlsName = {});
  // Replaces every "^$id$^" by its text.
  static void GetLocalStringByStringParm(Str& parm, const Str& defaultText = {}, std::string_view xlsName = {});
};

}  // namespace G
