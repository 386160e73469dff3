/*
 * Keeps each role's insights as numbered entries with an item, a place and a level, and serves the
 * requests to raise, wear, take off, compose and undo them. Gain and Lose add and remove single
 * entries and tell the client at once, while the whole list goes out on entry. A request that goes
 * through finishes with SendStrength, because OfInsights and InsightSkills add the worn insights
 * to the strength and the passives of the role. Place 0 means that an insight isn't worn.
 */
#include "standin/server/cultivation/Insights.h"

#include "config/Entries.h"
#include "config/records/NewItemPo.h"
#include "config/records/SystemParamPo.h"
#include "config/records/WushuMeditationLevelPo.h"
#include "features/cultivation/WuYiProxy.h"
#include "features/items/ResourcePointType.h"
#include "net/messages/Cultivation.h"
#include "standin/server/Belongings.h"
#include "standin/server/Blows.h"
#include "standin/server/Growth.h"
#include "util/Lists.h"
#include "util/Text.h"

// Insights are worn in places of their own, raised with powder, and made out of each other.

namespace {

using engine::New;
using G::Find;
using G::WuYiProxy;
using namespace msg;

struct Insights {
  std::map<std::int64_t, WushuMsg> all;
  // Gain only counts it up, so the id of a lost insight isn't given to a later one.
  std::int64_t last = 0;  // number

  void Fields(auto& f) { f("all", all, "last", last); }
};

enum class Change { Added = 1, Changed = 2, Removed = 3 };

void TellInsight(Session& session, Change change, const WushuMsg& insight) {
  session.Answer(S2CRefreshWushu{static_cast<int>(change), New<WushuMsg>(insight)});
}

void SendInsights(Session& session, Role& role) {
  S2CWushuMsgs all;
  for (const auto& [id, insight] : role.Of<Insights>().all) all.wushuMsg.push_back(insight);
  session.Answer(all);
}

// A new one starts at level 1 and isn't worn, unless Compose hands on the place of a material.
void Gain(Session& session, Role& role, int item, int place = 0) {
  Insights& insights = role.Of<Insights>();
  const std::int64_t id = ++insights.last;
  TellInsight(session, Change::Added, insights.all[id] = {id, item, place, 1});
}

G::Row<G::WushuMeditationPo> RowOf(int item) {
  return G::FirstWhere(G::All<G::WushuMeditationPo>(), [item](const auto& row) { return row->itemId == item; });
}

WuYiProxy::Recipe RecipeOf(int item) {
  return G::FirstWhere(G::All<G::WushuMeditationComposePo>(),
                       [item](const auto& row) { return row->makeItem == item; });
}

// Worked out anew from level and quality, so what was spent isn't recorded with the insight.
int SpentOn(const WushuMsg& insight) {
  return WuYiProxy::GetCostNumByLvQuality(insight.level, Find<G::NewItemPo>(insight.itemId)->quality);
}

void Lose(Session& session, Role& role, std::int64_t id) {
  // The extracted node keeps the entry alive after it has left the map, so the client can still be
  // told which one went. The id has to be there, as an empty node has nothing mapped; callers look
  // it up first.
  const auto lost = role.Of<Insights>().all.extract(id);
  TellInsight(session, Change::Removed, lost.mapped());
}

// The powder that its levels have cost comes back.
void Use(Session& session, Role& role, std::int64_t id) {
  // Reckoned first, because Lose takes the entry away.
  const int spent = SpentOn(role.Of<Insights>().all.at(id));
  Lose(session, role, id);
  Give(session, role, G::ResourcePointType::TRANQUIL_POWDER, spent);
}

// A worn material leaves its place to the product, unless one of that kind is worn elsewhere.
int PlaceOfProduct(const Role& role, int product, const std::set<std::int64_t>& materials) {
  int place = 0;
  for (const auto& [id, insight] : role.Of<Insights>().all) {
    if (insight.posId == 0) continue;
    if (materials.contains(id)) {
      // The map goes by id, so of two worn materials the one with the lower id decides: id 4 in
      // place 2 and id 9 in place 5 leave place 2.
      place = place == 0 ? insight.posId : place;
    } else if (RowOf(insight.itemId)->identificationCode == RowOf(product)->identificationCode) {
      return 0;
    }
  }
  return place;
}

void Raise(Session& session, Role& role, const C2SUpLevelWushu& asked) {
  WushuMsg* insight = Owned(session, role.Of<Insights>().all, asked.id);
  if (!insight) return;
  const auto cost = WuYiProxy::UpgradeCost(*insight);
  // Both refusals stand before the payment, so that a refused request costs nothing.
  if (!cost || insight->level >= WuYiProxy::maxlevel()) return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  if (!Pay(session, role, G::ResourcePointType::TRANQUIL_POWDER, *cost)) return;
  ++insight->level;
  TellInsight(session, Change::Changed, *insight);
  SendStrength(session, role);
}

void Wear(Session& session, Role& role, const C2SEquipWushu& asked) {
  constexpr int kPlacesParam = 599;
  WushuMsg* insight = Owned(session, role.Of<Insights>().all, asked.id);
  if (!insight) return;
  const auto places = G::ReadEntries<G::IdNumberVo>(G::Cell(G::Param(kPlacesParam)));
  // An entry pairs a place with the role level that opens it: with id 3 and num 40, a role at
  // level 39 is refused place 3. A place that isn't listed doesn't exist.
  const auto place = std::ranges::find(places, asked.posId, &G::IdNumberVo::id);
  if (place == places.end()) return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  if (role.level < place->num) return session.Refuse(ErrorCode::ERR_LACK_LEVEL);
  // Whoever holds the place has to leave it, or two insights would be worn in one. The asked one
  // is passed over, so wearing it again where it already is takes nothing off.
  for (auto& [id, other] : role.Of<Insights>().all) {
    if (other.posId != asked.posId || id == asked.id) continue;
    other.posId = 0;
    TellInsight(session, Change::Changed, other);
  }
  // An insight has a single posId, so moving it from one place to another frees the old one by
  // itself.
  insight->posId = asked.posId;
  TellInsight(session, Change::Changed, *insight);
  SendStrength(session, role);
}

void TakeOff(Session& session, Role& role, const C2SDownWushu& asked) {
  WushuMsg* insight = Owned(session, role.Of<Insights>().all, asked.id);
  if (!insight) return;
  insight->posId = 0;
  TellInsight(session, Change::Changed, *insight);
  SendStrength(session, role);
}

void Compose(Session& session, Role& role, const C2SWushuCompose& asked) {
  const auto recipe = RecipeOf(asked.itemId);
  if (!recipe) return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  // Also keeps one insight from serving as both materials: the second insert of its id fails, and
  // the request is refused.
  std::set<std::int64_t> used;
  const auto& all = role.Of<Insights>().all;
  for (const auto& [material, id] :
       {std::pair{recipe->material1, asked.material1Id}, {recipe->material2, asked.material2Id}}) {
    // A recipe may do without a material; the id sent for it is then ignored.
    if (material.Empty()) continue;
    const auto found = all.find(id);
    const bool fits = found != all.end() && found->second.itemId == G::ReadEntry<G::IdNumberVo>(material).id;
    if (!fits || !used.insert(id).second) return session.Refuse(ErrorCode::ERR_ITEM_LACK);
  }
  if (!Pay(session, role, recipe->costItem)) return;
  // Has to be found before the materials go, because their places are lost with them.
  const int place = PlaceOfProduct(role, asked.itemId, used);
  for (const std::int64_t id : used) Use(session, role, id);
  Gain(session, role, asked.itemId, place);
  session.Answer(S2CWushuCompose{asked.itemId});
  SendStrength(session, role);
}

void Undo(Session& session, Role& role, const C2SSplitWushu& asked) {
  const auto& all = role.Of<Insights>().all;
  for (const std::int64_t id : asked.id) {
    const auto found = all.find(id);
    if (found == all.end()) return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
    // Copied out, since Lose and Use destroy the entry that found points to.
    const int item = found->second.itemId;
    if (WuYiProxy::Undoing{asked.type} == WuYiProxy::Undoing::Resolve) {
      // A worn insight can't be resolved, whereas the other way, back into its materials, is open
      // to worn ones too.
      if (found->second.posId != 0) return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
      Lose(session, role, id);
      Give(session, role, RowOf(item)->decomposition);
      continue;
    }
    const auto recipe = RecipeOf(item);
    // Only what was made of two materials comes apart. Both return at level 1 and unworn, along
    // with the price of the recipe.
    if (!recipe || recipe->material2.Empty()) return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
    Use(session, role, id);
    for (const auto material : {recipe->material1, recipe->material2}) {
      Gain(session, role, G::ReadEntry<G::IdNumberVo>(material).id);
    }
    Give(session, role, recipe->costItem);
  }
  SendStrength(session, role);
}

int OfInsights(const Role& role, int attribute) {
  int sum = 0;
  for (const auto& [id, insight] : role.Of<Insights>().all) {
    const auto row = RowOf(insight.itemId);
    // The first level counts the basic value alone: with 100 basic and 20 for each further level,
    // level 3 gives 100 + 20 * 2 = 140.
    if (insight.posId != 0)
      sum += Part(row->basicValue, attribute) + Part(row->upValue, attribute) * (insight.level - 1);
  }
  return sum;
}

std::vector<int> InsightSkills(const Role& role) {
  std::vector<int> skills;
  for (const auto& [id, insight] : role.Of<Insights>().all) {
    if (insight.posId != 0) skills.push_back(G::text::Int(RowOf(insight.itemId)->passiveSkill, 0));
  }
  return skills;
}

// Replaces whatever the role had, with three worn in places 1, 2 and 7 and two unworn. The last id
// has to match the highest key, 5, so that the next one gained becomes 6 and overwrites none of
// these.
void Meditate(Role& role) {
  role.points[G::ResourcePointType::TRANQUIL_POWDER] = 600;
  role.Of<Insights>() = {.all = {{1, {1, 129014, 1, 2}},
                                 {2, {2, 129024, 2, 1}},
                                 {3, {3, 129104, 7, 1}},
                                 {4, {4, 129013, 0, 1}},
                                 {5, {5, 129034, 0, 3}}},
                         .last = 5};
}

}  // namespace

// Each piece becomes an entry of its own, as it has its own level and place. A count of 0 or less
// gives nothing.
void GiveInsights(Session& session, Role& role, int item, int count) {
  for (; count > 0; --count) Gain(session, role, item);
}

void ServeInsights(GameServer& server) {
  server.OnRole(Raise);
  server.OnRole(Wear);
  server.OnRole(TakeOff);
  server.OnRole(Compose);
  server.OnRole(Undo);
  server.OnEntry(SendInsights);
  server.OnPromotion(Meditate);
  AddStrength(OfInsights);
  AddPassives(InsightSkills);
}
