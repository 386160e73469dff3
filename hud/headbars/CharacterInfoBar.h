#pragma once

#include "hud/headbars/GradientAssembly.h"
#include "util/Cell.h"

namespace G {

class Character;
class ExtendImage;
class NPC;
class Player;
class Star;
class TextPic;
struct CharacterVo;
struct NewMonsterPo;
struct TitelPo;

// What stands above a character's head: name, title, rank, hit points, marks and a speech bubble.
// Its character makes and feeds it. There are hundreds, so all but the placing is done only every so many frames.
class CharacterInfoBar : public Component {
 public:
  static constexpr char kPath[] = "UI/HeadInfoView/CharacterInfoBar";

  // A row's speciality as it stands below a name.
  static std::string SpecialityOf(const NewMonsterPo& monster);
  static std::string SpecialityLine(std::string_view speciality);

  Ref<Text> txtName, titleName, txtDes;
  Ref<Image> titleImage, teamIcon, taskSymbolIocn, chatMsgBg;
  Ref<ExtendImage> imgWuXueLevel0, imgWuxueLevel1, imgStoneRoomIcon;  // the rank, the level within it, a room's title
  Ref<TextPic> txtChatMsg;
  Ref<SceneNode> rumorSymbol, imgDungeonStat, effect1Parent, effect2Parent;
  Ref<Star> stars;
  Ref<GradientAssembly> gradientAssembly;
  Ref<Character> character;

  void init();    // once it has its character
  void Update();  // each frame, by a visible character: a bar that has hidden itself has to come back

  // Its place.
  void Init();  // measures the model
  void UpdateBarPos();
  void InitHeroBarPos();
  void SetPos(Vector3 _pos) { Node().Transform().SetLocalPosition(_pos); }
  void SetHorseNameHeight(float height) { horseNameHeight.y = height * 0.1f; }

  // Name and hit points.
  void InitInfoBar();  // colours both by how the character stands to the hero
  void SetTxtName(const std::string& nameStr);
  void ShowOrHideTxtName(bool visibel);
  int CalculateLengthOfText() const;  // of the name
  void SetOtherIsShow(bool isShow);   // name and title
  void SetHpValue(int hp);
  void SetHpBarIsShow(bool isShow);
  void SetRobotHpBar();
  // The guild goes before the name that the cart came with.
  void ChangeCashCarrierName(std::string_view guildName);
  void SetCashCarrierHpBar();

  // Titles.
  bool CheckTitle();  // shows the slot that fits; false without a title
  void SetTitleName(int title, const std::string& name);
  void SetfunctionName(const Str& functionName);
  void SetWuXueLevelImg(int level);
  void SetStoneRoomTitle();

  // Marks.
  void SetTeamIcon(bool isShow);
  void ShowIconByName(std::string_view iconName, bool isShow);  // in the place of the captain's
  void SetRumorSymbolState(bool value);
  void SetDungeonStat(int index, bool bol);
  void SetStar();

  // The bubble. A new line takes the place of the one before.
  void ShowChatMsg(const std::string& chatMsg, float time, float headOffset = 0, Cell voice = {});
  void HideChatMsg();

 protected:
  void Fields(Binder& b) override;
  void Created() override { CallEvery("SetDelayFunction", 1, 1); }
  void Frame() override;

 private:
  static constexpr char kAtlas[] = "CharacterInfo", kCaptainIcon[] = "icon_duizhang";
  static constexpr char kPaleBlue[] = "d1f4ff";
  static constexpr int kRowFrames = 30, kSightFrames = 10;
  static constexpr int kStanding = 1, kSitting = 2;                    // kinds of action in the table of heights
  static constexpr int kNoTitle = 0, kTextTitle = 1, kImageTitle = 2;  // types of a title's row
  static constexpr int kFunctionLine = -1;                             // stands in for the id of a title

  CharacterVo& Vo() const;
  Row<NewMonsterPo> MonsterRow() const;  // none for other kinds
  float ModelHeight() const;
  int NameHigh() const;
  std::optional<float> HeadTall(int actType) const;
  float SittingShift() const;
  void CheckSight();
  void MakeRoomForTalk();
  void UpdateVLayoutState();
  void UpdateNpcTaskSymbol();
  void SetTeamIconSprite(std::string_view iconName);

  static const CharacterVo& HeroVo();  // a blank one until the hero is there
  std::string NameLine(const std::string& name) const;
  void NameCompanions() const;
  void DescribeMonster();
  void ColourBar(bool friendly);
  void ColourName(bool friendly);
  void ShowSide(bool friendly);
  void ColourPlayer();
  void ColourPeacefulPlayer();
  void ColourRobot();
  void ColourCreature();
  std::optional<bool> IsAllyByScene() const;  // none where the scene doesn't tell
  std::optional<bool> IsAllyByPkType() const;
  bool IsLedByEnemy() const;

  void SetDelayFunction();
  std::optional<int> KillCount() const;  // of a participant in the running guild battle
  Row<TitelPo> KillTitle() const;
  std::optional<int> OwnedTitleType() const;
  void ShowTitleSlot(int type);
  void WearTitle(const TitelPo& row, int type, const std::string& text);
  void AutoSizeWuXueLevelImg();
  void ShowStoneRoom(int roomId);

  std::vector<Ref<SceneNode>> Groups;  // the rows; an empty one is hidden
  Ref<Player> player_;                 // the character, where it is of that kind
  Ref<NPC> npc_;
  bool isHero_ = false;
  Ref<FadeGroup> nameplate_, life_;

  Vector3 offset, offsetHorse, horseNameHeight;
  bool isHostile_ = false;  // as its name says
  bool isShowName = true;   // also: it watches whether the camera sees it
  bool isShowTeamIcon = false, isShowOther = true;
  bool _isShow = false;  // the camera saw it at the last check
  int _frameC = 0;       // spreads the checks of all bars over the frames
  int curStoneroomMaxIntegrateId = -1;
  std::optional<std::string> cartName_;  // as it came; set once the server was asked for its guild
};

}  // namespace G
