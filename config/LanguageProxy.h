#pragma once

#include "config/IdIndex.h"
#include "framework/GameProxy.h"
#include "util/Cell.h"

namespace F {
class Cells;
class JsonTable;
}  // namespace F

namespace G {

// One language with its texts, which are views into the document of all languages.
class Language {
 public:
  void LoadEntries(const F::Cells* list);
  // Lets texts be found, too, for those ids in the key range.
  void SetAsDefault();

  Cell TryGet(int id) const;
  std::optional<int> TryGetId(std::string_view entry) const;

  Cell name, iconName, database;
  int _keyRangeMin = 0, _keyRangeMax = 0;

 private:
  struct Entry {
    int id;
    Cell text;
  };
  std::vector<Entry> entries_;  // the first of each id
  IdIndex places_;
  std::unordered_map<std::string_view, int> ids_;
};

// Loads the languages before all other modules load, and knows the one that the player reads.
class LanguageProxy : public GameProxy {
 public:
  LanguageProxy();
  // None before there are modules.
  static Ref<LanguageProxy> Instance();

  int priority() const override { return 999; }
  void Load() override;
  void Load(Ptr<const F::JsonTable> table);
  // The one of the preference "language", else the default language.
  void ApplyLanguage();

  const Language* GetLanguage(std::string_view name) const;

  std::vector<Language> allLanguages;
  const Language* defaultLanguage = nullptr;
  const Language* currentLanguage = nullptr;

 private:
  Ptr<const F::JsonTable> document_;
};

}  // namespace G
