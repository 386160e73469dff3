#pragma once

#include "config/TableIndex.h"
#include "config/records/ShengongPo.h"
#include "engine/core/Event.h"
#include "framework/GameFacade.h"

namespace msg {
struct S2CShengong;
struct S2CShengongUpLevel;
struct ShengongMsg;
}  // namespace msg

namespace G {

// The levels of the role's divine skills, as the server last sent them.
class ShenGongProxy : public GameProxy, public IDataModel {
 public:
  using Skill = Ptr<msg::ShengongMsg>;
  static constexpr int FRIST_SHENGONG_TYPE = 131013;

  static ShenGongProxy& Instance() { return Module<ShenGongProxy>(); }
  void Init() override;
  void Reset() override { _listShengong.clear(); }

  const std::vector<Skill>& listShengong() const { return _listShengong; }  // by type
  engine::Event<> listArrived;

  static void AskForList();  // once the feature is open
  static void C2SShengong();
  static void C2SShengongUpLevel(int sType);

  // Its cost is that of reaching the level.
  Row<ShengongPo> getShengongPo(int type, int level) const { return _dictShengongPo.Find({type, level}); }
  bool isShowRedShengongItem(const msg::ShengongMsg& skill) const;
  bool isShowRedShengong() const;

 private:
  void OnS2CShengong(const msg::S2CShengong& all);
  void OnS2CShengongUpLevel(const msg::S2CShengongUpLevel& raised);

  std::vector<Skill> _listShengong;
  TableIndex<ShengongPo, &ShengongPo::type, &ShengongPo::level> _dictShengongPo;
};

}  // namespace G
