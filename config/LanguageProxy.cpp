/*
 * Loads the table of languages and answers lookups from id to text and from text to id. `Load`
 * fills one `Language` per row from the list that the row names, then `ApplyLanguage` picks the
 * current one by the stored preference. The static functions of `KLocalization` reach this state
 * through the instance that the constructor shares. To translate a text, they take its id from the
 * default language and look that id up in the current one.
 */
#include "config/LanguageProxy.h"

#include "config/KLocalization.h"
#include "engine/core/Lacks.h"
#include "engine/device/Preferences.h"
#include "resource/bundles/AssetProxy.h"
#include "util/DebugUtil.h"
#include "util/Format.h"
#include "util/json/Utils.h"

namespace G {

static Ref<LanguageProxy>& LanguageProxyShared() {
  static Ref<LanguageProxy> instance;
  return instance;
}

// The place of a named column; beyond every row when there is none.
static std::size_t LanguageColumn(const F::Cells& table, std::string_view name) {
  const F::Cells* names = table[0].List();
  for (std::size_t i = 0; names && i < names->size(); ++i) {
    if ((*names)[i].Text() == name) return i;
  }
  return std::numeric_limits<std::size_t>::max();
}

void Language::LoadEntries(const F::Cells* list) {
  entries_.clear();
  places_.Reserve(list ? list->size() : 0);
  // An empty list must leave here: it has no heading row to search, and its size minus 1 would
  // wrap around.
  if (!list || list->size() == 0) return;
  const auto id = LanguageColumn(*list, "id"), text = LanguageColumn(*list, "text");
  entries_.reserve(list->size() - 1);
  // Row 0 holds the column names, so the texts start at 1.
  for (std::size_t i = 1; i < list->size(); ++i) {
    const F::Cells* row = (*list)[i].List();
    const Entry entry{F::Utils::GetInt(row, id), F::Utils::GetString(row, text)};
    // The place given to the index is the one that the entry is about to get, so an entry may be
    // appended only if its id was taken in. A repeated id changes neither.
    if (places_.Add(entry.id, static_cast<int>(entries_.size()))) entries_.push_back(entry);
  }
}

void Language::SetAsDefault() {
  ids_.clear();
  for (const auto& [id, text] : entries_) {
    // Both ends of the range count: with 1 to 100, id 100 is in and 101 is not. Where several ids
    // share a text, the last one wins, unlike in `entries_`.
    if (id >= _keyRangeMin && id <= _keyRangeMax && !text.None()) ids_[text.Text()] = id;
  }
}

Cell Language::TryGet(int id) const {
  const int place = places_.Find(id);
  return place < 0 ? Cell() : entries_[place].text;
}

std::optional<int> Language::TryGetId(std::string_view entry) const {
  const auto found = ids_.find(entry);
  return found == ids_.end() ? std::nullopt : std::optional(found->second);
}

LanguageProxy::LanguageProxy() { LanguageProxyShared() = this; }
Ref<LanguageProxy> LanguageProxy::Instance() { return LanguageProxyShared(); }

void LanguageProxy::Load() {
  // Without the asset the languages stay as they were, and the preference is still applied to
  // them.
  if (const auto asset = AssetProxy::LoadConfigSync("language")) Load(F::ReadJsonTable(asset->bytes));
  ApplyLanguage();
}

void LanguageProxy::Load(Ptr<const F::JsonTable> table) {
  const F::Cells* rows = F::Utils::GetList(table, "language");
  if (!rows || rows->size() == 0) return;
  // Columns are found by name, so their order in the table is free.
  const auto name = LanguageColumn(*rows, "name"), icon = LanguageColumn(*rows, "icon"),
             database = LanguageColumn(*rows, "database"), main = LanguageColumn(*rows, "main");
  // Keeps the document alive, as the names and texts below are views into it.
  document_ = table;
  // Sized once and not grown later, because `defaultLanguage` and `currentLanguage` point into
  // this vector. Replacing it ends the old pointers, so both are cleared next. The heading row
  // gets no language: row 1 fills place 0.
  allLanguages = std::vector<Language>(rows->size() - 1);
  defaultLanguage = currentLanguage = nullptr;
  for (std::size_t i = 1; i < rows->size(); ++i) {
    const F::Cells* row = (*rows)[i].List();
    Language& language = allLanguages[i - 1];
    language.name = F::Utils::GetString(row, name);
    language.iconName = F::Utils::GetString(row, icon);
    language.database = F::Utils::GetString(row, database);
    language.LoadEntries(F::Utils::GetList(table, language.database.Text()));
    const F::Cells* range = F::Utils::GetList(row, main);
    // Only a row with both ends of a key range can become the default language. If several have
    // one, the last wins.
    if (!range || range->size() < 2) continue;
    language._keyRangeMin = F::Utils::GetInt(range, 0);
    language._keyRangeMax = F::Utils::GetInt(range, 1);
    language.SetAsDefault();
    defaultLanguage = &language;
  }
}

void LanguageProxy::ApplyLanguage() {
  std::string name = engine::Preferences::Text("language");
  // On the first start the fallback is stored as well, so later starts find a name.
  if (name.empty()) {
    name = "ChineseSimplified";
    engine::Preferences::SetText("language", name);
    engine::Preferences::Save();
  }
  currentLanguage = GetLanguage(name);
  // A stored name without a language falls back for this run, but the preference keeps it. The
  // result is still null when there is no default language either.
  if (!currentLanguage) currentLanguage = defaultLanguage;
}

const Language* LanguageProxy::GetLanguage(std::string_view name) const {
  const auto found = std::ranges::find(allLanguages, Cell(name), &Language::name);
  return found == allLanguages.end() ? nullptr : &*found;
}

Str KLocalization::GetLocalString(int id, const Str& defaultText) {
  const auto module = LanguageProxy::Instance();
  if (!module) return defaultText;
  // With a module but no current language the answer is an empty text, not `defaultText`.
  if (!module->currentLanguage) return "";
  const Cell text = module->currentLanguage->TryGet(id);
  if (text.None() && id > 0) engine::Lacks::Note("text " + std::to_string(id));  // an empty column names no text
  return text;
}

Str KLocalization::GetLocalString(const Str& entry) {
  const auto module = LanguageProxy::Instance();
  if (!module || !module->currentLanguage || IsDefaultLanguage()) return entry;
  const int id = GetStringId(entry);
  // 0 stands for a text that the default language does not know.
  return id ? Str(module->currentLanguage->TryGet(id)) : entry;
}

int KLocalization::GetStringId(const Str& entry) {
  const auto module = LanguageProxy::Instance();
  if (!module || !module->defaultLanguage || entry.None()) return 0;
  return module->defaultLanguage->TryGetId(entry.Text()).value_or(0);
}

bool KLocalization::IsDefaultLanguage() {
  const auto module = LanguageProxy::Instance();
  // Compares places in `allLanguages`, not names; two null pointers count as the default language,
  // too.
  return !module || module->currentLanguage == module->defaultLanguage;
}

Str KLocalization::GetLocalStringByStringId(const Str& id, const Str& defaultText, std::string_view xlsName) {
  // -1 marks a text that is no number, so negative ids take the failure path as well.
  const int number = text::Int(id, -1);
  if (number >= 0) return GetLocalString(number, defaultText);
  DebugUtil::log(Format("TryParse  failed! id = {0},xlsName = {1}", id, xlsName), DebugUtil::ERROR);
  return id;
}

// In "Kill ^$12$^ now" the opening mark is at 5 and the closing one at 9. The id is the 2
// characters from 7, and the search goes on at 11, behind the closing mark. Replaced texts are not
// searched again.
void KLocalization::GetLocalStringByStringParm(Str& parm, const Str& defaultText, std::string_view xlsName) {
  constexpr std::string_view open = "^$", close = "$^";
  const std::string& text = parm.Text();
  std::string result;
  std::size_t at = 0;
  for (;;) {
    const std::size_t from = text.find(open, at);
    const std::size_t to = from == std::string::npos ? from : text.find(close, from + open.size());
    // An opening mark without a closing one ends the search, and the rest is copied as it stands.
    if (to == std::string::npos) break;
    result.append(text, at, from - at);
    const std::string id = text.substr(from + open.size(), to - from - open.size());
    result += GetLocalStringByStringId(id, defaultText, xlsName).Text();
    at = to + close.size();
  }
  // Nothing was replaced, so `parm` stays untouched.
  if (at == 0) return;
  // Assigned last, since `text` may refer to the string inside `parm` until here.
  parm = result.append(text, at);
}

}  // namespace G
