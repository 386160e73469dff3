#pragma once

#include "features/friends/FriendVO.h"
#include "features/guild/GangVO.h"

namespace G {

enum class OperationType {
  FaSongXiaoXi,
  PengYouQuan,
  ChaKanZhuangBei,
  ZengSongLiWu,
  ShanChuHaoYou,
  GengGaiFenZu,
  YiChuFenZu,
  JiaRuHeiMingDan,
  ShanChuHeiMingDan,
  JiaWeiHaoYou,
  YiChuLieBiao,
  ZhiDingJiaoYi,
  YaoQingZuDui,
  YaoQingGenSui,
  QingLiDuiWu,
  ZhuanRangDuiZhang,
  ShenQingRuDui,
  GenSuiDuiZhang,
  ShenQingDuiZhang,
  ShenQingRuBang,
  YaoQingRuBang,
  QingLiBangPai,
  SheZhiZhiWei,
  FuQiChuanSong,
  QingLiTuanDui,
  ZhuanRangTuanZhang,
  QieCuo,
  XianShiQieCuo,
  ChaKanTanWei,
  DongZuoBiaoQing,
  ZhengJiangCompete,
};

// How the player and another one stand to each other, and what the action menu offers for it.
struct RoleOperationVO {
  enum class Team {
    None,  // nothing about teams is offered
    Invite,
    MyMember,  // the player leads
    MyCaptain,
    Other,  // the player has no team, and the other one has
  };

  // The source is where the other one was picked: "Scene", "team", "group", "gang" or nothing.
  static RoleOperationVO Of(const FriendVO& target, std::string_view source);
  // Whether the player stands above that member of the guild; none for whom the member list doesn't hold.
  static std::optional<bool> Outranks(std::int64_t roleId);
  std::vector<OperationType> OperaList() const;

  FriendSource friendSource;
  Team team = Team::Invite;
  OperaGangSource gang = OperaGangSource::Null;
  bool inScene = false, isRobot = false, inMyGroup = false, inDuelArea = false;
  bool married = false;  // to each other; the server doesn't tell it

 private:
  using Operations = std::vector<OperationType>;

  static Team TeamOf(std::int64_t roleId, std::string_view source);
  static OperaGangSource GangOfMember(std::int64_t roleId);
  static OperaGangSource GangOfStranger(const FriendVO& target);
  Operations FriendOperations() const;
  Operations TeamOperations() const;
  Operations GangOperations() const;
};

}  // namespace G
