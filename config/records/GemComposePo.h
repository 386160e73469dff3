/*
 * Loads a gem recipe and turns its two item columns into string lists on demand: each accessor
 * splits its cell on first use, and Lazy keeps the result for later calls.
 */
#pragma once

#include "config/Record.h"
#include "config/helpers/StringUtil.h"
#include "util/Lazy.h"

namespace G {

// One row per gem composing recipe.
struct GemComposePo {
  static constexpr char ASSET_NAME[] = "GemCompose";

  int id = 0, type = 0;
  Cell typeIcon;
  int makeItem = 0;
  Cell gemItem, costItem;
  int chance = 0;

  void Load(const F::Cells* row) { ReadRow(row, id, type, typeIcon, makeItem, gemItem, costItem, chance); }

  // None for an empty column.
  const List<std::string>& gemItemArr() const {
    return gemItemArr_.Get([this] { return Split(gemItem); });
  }
  const List<std::string>& costItemArr() const {
    return costItemArr_.Get([this] { return Split(costItem); });
  }

 private:
  static List<std::string> Split(Cell text) {
    // The check returns an empty list without passing empty text to SplitOften1.
    return text.Empty() ? List<std::string>() : StringUtil::SplitOften1(text);
  }

  // Load must run before either accessor, since a list split from an unloaded cell would be kept.
  Lazy<List<std::string>> gemItemArr_, costItemArr_;
};

}  // namespace G
