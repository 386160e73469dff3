#pragma once

#include "framework/DataModelManager.h"
#include "framework/GameFacade.h"
#include "util/Cell.h"
#include "util/OrderedMap.h"

namespace msg {
struct S2CIllustrationList;
}

namespace G {

struct IllustratedHandbookLevelPo;
struct IllustratedHandbookPo;

struct HandbookType {
  enum : int { POE = 1, RIDE = 2, CLOTH = 3, WEAPON = 4, WING = 5 };
  static bool IsAppearance(int type) { return type >= CLOTH && type <= WING; }
};

// What a list of the server has raised; the body of "UPDATE_HANDBOOK_VIEW".
enum class HandbookGrowth { None, Exp, Level };

// A pet, a mount or a look in its handbook.
struct IllustratedHandbookVo {
  static constexpr int kNotOwned = 0, kRaisable = 1;

  int templateId = 0;
  int star = 0;
  int status = kNotOwned;
  int quality = 0;
  std::string name;
  Row<IllustratedHandbookPo> po;
};

// The handbook of one type.
struct RoleIllustrationVo {
  int exp = 0;  // within the level
  int lv = 0;
  OrderedMap<int, Ptr<IllustratedHandbookVo>> dict;  // by template id
};

// The handbooks that collect pets, mounts and looks: their entries earn levels, which raise attributes.
class HandbookProxy : public GameProxy, public IDataModel {
 public:
  static HandbookProxy& Instance() { return Module<HandbookProxy>(); }
  void Init() override;
  void Reset() override { dictHandbook.clear(); }

  // None before the server's first list.
  Ptr<RoleIllustrationVo> FindHandbook(int type) const;
  // Those that the role's clan sees, the best first.
  std::vector<Ptr<IllustratedHandbookVo>> getHandbookList(int type) const;
  bool IsShowRed(int type) const;
  int PowerNow(int type) const;

  static Row<IllustratedHandbookLevelPo> getHandbookLevelPo(int type, int level);
  static OrderedMap<int, int> getUseValue(Cell useValue);     // by attribute
  static int PowerOf(Row<IllustratedHandbookLevelPo> level);  // 0 for none
  static std::string getHandbookName(int type);

  static void C2SIllustrationList(int mType);
  static void C2SIllustrationRefresh(int tId);  // activates the entry or raises it

 private:
  void OnS2CIllustrationList(const msg::S2CIllustrationList& list);
  void BuildHandbooks();
  static bool IsForOwnClan(const IllustratedHandbookPo& po);
  static Ptr<IllustratedHandbookVo> NewEntry(Row<IllustratedHandbookPo> row);

  std::map<int, Ptr<RoleIllustrationVo>> dictHandbook;  // by type
};

}  // namespace G
