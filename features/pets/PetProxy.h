#pragma once

#include <array>

#include "features/pets/PlayerPet.h"
#include "features/pets/TeamPet.h"
#include "framework/GameFacade.h"

namespace msg {
struct DecomposePet;
struct PetMsg;
struct S2CFindPet;
struct S2CFindPetPower;
struct S2CGetPetResetItem;
struct S2CPetActive;
struct S2CPetDecompose;
struct S2CPetExchange;
struct S2CPetInfo;
struct S2CPetRecruit;
struct S2CPetSetName;
struct S2CPetUnlock;
struct S2CPlayerPetRefresh;
struct S2CRefreshPet;
}  // namespace msg

namespace G {

// What has happened to a pet. "UPDATE_PET_INFO" carries the `List<int>` [pet id, this].
enum class PetRefresh { None = -1, Activated = 0, Star = 1, Rank = 2, Level = 3, Reset = 4, Power = 5, Team = 6 };

// All pets, the player's copies of them and the battle team, as the server last sent them.
class PetProxy : public GameProxy, public IDataModel {
 public:
  using PlayerPets = std::vector<Ptr<PlayerPet>>;
  static constexpr char PET_ATLAS[] = "PetHead";
  static constexpr int kTeamSize = 5;

  // From a summon's request until its result has been shown. So long the tips of gained items are silent, and no other
  // summon is asked for. A refusal, a lost line and a time-out end it too.
  static bool IsDrawing() { return isDrawing_; }
  static void BeginDraw();
  static void EndDraw() { isDrawing_ = false; }

  static PetProxy& Instance() { return Module<PetProxy>(); }
  void Init() override;
  void Reset() override;

  // By id, in the order of the table. Built on first use.
  const OrderedMap<int, Ptr<Pet>>& pets();
  const OrderedMap<int, Ptr<PlayerPet>>& playerPets();
  Ptr<Pet> FindPet(int id);  // or none
  Ptr<PlayerPet> FindPlayerPet(int id);
  bool isInit() const { return !playerPets_.empty(); }
  int maxLevel();
  int maxRank();
  static PetAttributes GetAttribute(Cell attributes);  // of "id|n,id|n"

  static int GetParcelItmCount(int itemId);
  static OrderedMap<int, int> GetParcelUnlockItems();  // the counts of the bag's pet tokens

  // `panelIndex` gets the place of that pet, or 0. In the list of all, a negative id seeks one that can be activated.
  PlayerPets GetPlayerPetListSort(int petId, int& panelIndex);
  PlayerPets GetPlayerPetListBattleSort(int petId, int& panelIndex);  // those that are owned
  std::vector<Ptr<Pet>> GetPetSort();

  // The battle team. Positions count from 1, and -1 is none.
  std::array<Ptr<TeamPet>, kTeamSize> teamPets = FreshTeam();
  int leaderIndex = 0;
  Ptr<TeamPet> leaderPet() const;
  int FirstPosition(const std::function<bool(const TeamPet&)>& test) const;
  int GetFirstEmptyPos() const;  // that is unlocked
  int TeamPower() const;
  int MaxPowerNormalPetId();  // the strongest outside the team, or -1
  static int getHandbookPowerNow();
  void CreateTeamPetCondition();

  // Pets and slots count themselves in and out.
  int unlockRedCount = 0, starUpRedCount = 0, levelUpRedPoint = 0, rankUpRedPoint = 0, unlockPosRedCount = 0;
  int unlockPlayerPetCount() const { return ownedPets_; }
  int unlockPosCount() const { return openSlots_; }
  int equipPosCount() const { return filledSlots_; }
  void SetUnlockPlayerPetCount(int count) { SetTeamCount(ownedPets_, count); }
  void SetUnlockPosCount(int count) { SetTeamCount(openSlots_, count); }
  void SetEquipPosCount(int count) { SetTeamCount(filledSlots_, count); }

  // Red points.
  void UpdatePosUnlockRedPoint();
  static void UpdateUnlockStarUpRedPoint(PlayerPet& playerPet);
  static void UpdateLevelUpRedPoint(PlayerPet& playerPet);
  static void UpdateRankUpRedPoint(PlayerPet& playerPet);
  bool IsPetCanBattleRed() const { return canBattleRed_; }  // a slot is free, and a pet could take it
  bool IsPetAttributeRed() const;
  bool IsPetBattleRed() const;
  static bool IsPetSummonRed();

  static bool IsSystemOpen();
  static bool IsSystemOpenAttribute();
  static bool IsSystemOpenBattle();
  static bool IsSystemOpenSummon();
  static bool IsSystemOpenRankUp();
  static bool IsSystemOpenStarUp();

  static void SendC2SFindPet();
  static void SendC2SPetActive(int itemId);
  static void SendC2SPetUpLevel(int petId, int itemId, int itemCount);
  static void SendC2SPetUpGrade(int petId);
  static void SendC2SPetUpStar(int petId);
  static void SendC2SGetPetResetItem(int petId);
  static void SendC2SPetReset(int petId);
  static void SendC2SPetUpDownPos(int position, int petId);  // pet 0 empties the slot
  static void SendC2SPetSetLearder(int position);
  static void SendC2SFindPetPower();
  static void SendC2SPetUnlock(int position);
  static void SendC2SPetInfo();
  static void SendC2SPetRecruit(int type, int count);  // 1 normal, 2 advanced; one at a time, not with a full bag
  static void SendC2SPetDecompose(std::vector<msg::DecomposePet> list);
  static void SendC2SPetExchange(int petId);
  static void SendC2SPetSetName(int mPetId, const std::string& mName);

 private:
  static constexpr int kOutside = 0, kMember = 1, kLeader = 2;  // a pet's status on the wire

  static std::array<Ptr<TeamPet>, kTeamSize> FreshTeam();
  void createPets();
  void createPlayerPets();
  static int PlaceOf(const PlayerPets& list, const std::function<bool(const PlayerPet&)>& test);

  bool ReadNeeds(int param, std::initializer_list<int TeamPet::Needs::*> fields);
  void SetTeamCount(int& counter, int count);
  void updateIsPetCanBattleRedValue();
  static bool CanPayNextStar(const PlayerPet& playerPet);
  static bool CanFillLevel(const PlayerPet& playerPet);
  static void UpdateRedPoints(PlayerPet& playerPet);

  void ResponseS2CFindPet(const msg::S2CFindPet& owned);
  void ResponseS2CRefreshPet(const msg::S2CRefreshPet& refresh);
  void ResponseS2CPetInfo(const msg::S2CPetInfo& info);
  void ResponseS2CPetRecruit(const msg::S2CPetRecruit& drawn);
  void OnActivated(const msg::S2CPetActive&) {}  // the pet itself comes as a refresh
  void OnResetItems(const msg::S2CGetPetResetItem& refund);
  void OnPowers(const msg::S2CFindPetPower& powers);
  void OnSlotUnlocked(const msg::S2CPetUnlock& unlocked);
  void OnDecomposed(const msg::S2CPetDecompose& decomposed);
  void OnExchanged(const msg::S2CPetExchange& exchanged);
  void OnFollower(const msg::S2CPlayerPetRefresh& follower);
  void OnRenamed(const msg::S2CPetSetName& renamed);

  static bool CheckPosition(int position);
  Ptr<PlayerPet> CheckedPet(const msg::PetMsg& news);
  void ApplyStatus(PlayerPet& own, const msg::PetMsg& news);
  void MoveInTeam(PlayerPet& own, const msg::PetMsg& news);
  static PetRefresh GrowthOf(const PlayerPet& own, const msg::PetMsg& news);
  static void StoreGrowth(PlayerPet& own, const msg::PetMsg& news);
  static void TellLeaderSkill(const PlayerPet& leader);
  static void Announce(int petId, PetRefresh kind);

  static inline bool isDrawing_ = false;
  OrderedMap<int, Ptr<Pet>> pets_;
  OrderedMap<int, Ptr<PlayerPet>> playerPets_;
  int maxLevel_ = 0, maxRank_ = 0;  // 0 until they are worked out
  int ownedPets_ = 0, openSlots_ = 0, filledSlots_ = 0;
  bool canBattleRed_ = false;
  bool isListed_ = false, areSlotsKnown_ = false;  // since the login
};

}  // namespace G
