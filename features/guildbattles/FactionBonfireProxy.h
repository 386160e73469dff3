#pragma once

#include <array>

#include "framework/GameFacade.h"

namespace msg {
struct S2CGuildFireAnswer;
}

namespace G {

struct QuestionBankPo;

using ThreeDice = std::array<int, 3>;

struct DiceResult {
  std::string name;
  ThreeDice dice{};
};

// The guild's bonfire as the server runs it: ten questions, then dice for those with enough right answers.
class FactionBonfireProxy : public GameProxy, public IDataModel {
 public:
  // The server's numbers. The questions count from `Question1` to `Question10`.
  struct BonFireState {
    static constexpr int Start = 0, Question1 = 1, Question10 = 10, Dice = 11, DiceResult = 12, SendAward = 13,
                         Box = 14, Over = 15;
  };

  static constexpr int MaxQuestionNum = 10;
  static constexpr int kRightAnswer = 1;  // of `QuestionContent`, counted from 1

  static FactionBonfireProxy& Instance() { return Module<FactionBonfireProxy>(); }
  void Init() override;
  void Reset() override;

  bool IsIng = false;                            // the fire burns, and its panel is up
  int m_bonfireTime = -1, m_remainderTime = -1;  // seconds, of the fire and of the state, when they were told
  int m_peopleNums = kDefaultPeople, m_expCount = kDefaultExp;  // the bonus in hundredths of a percent
  int m_state = -1;

  int m_curQuestionCount = -1, m_curQuestId = -1, m_rightNum = -1;
  Row<QuestionBankPo> m_curQbp;
  std::array<std::string, 4> QuestionContent;

  ThreeDice m_diceRusult = kNotRolled;
  std::vector<DiceResult> m_drList;  // of the others

  // The tables. A rate or number that they lack is -1.
  static int BonfireScene();
  static int GetLevelLimit();
  static int FactionBonfireMaxActivityTime();
  static std::vector<int> GuildBonfireAnswerTimes();  // seconds from the start
  static int MaxDrinkRate();
  static int DrinkPrice();  // copper
  static int AnswerRightNumOfEnterDice();
  static Row<QuestionBankPo> GetCurQuestionData(int id);

  // What the player does.
  static void SendToOpenBonFire();
  void SendTheRightAnswerToServer(int selectedAnswer) const;
  static void SendToDrink();
  static void SendToDice();
  bool HasEnoughRightAnswers() const { return m_rightNum >= AnswerRightNumOfEnterDice(); }
  bool IsCanDice() const { return std::ranges::min(m_diceRusult) < 0; }  // hasn't rolled yet
  bool isCanDrink() const { return _drinkNum == 0; }
  static void ReceiveAnswerData();
  // The two texts stand around the number.
  static void TipAnswersNeeded(int before, int after);

  // What the server tells.
  void ReceiveBonFireData(int bonfireTime, int peopleNum, int exp, int questionCount);
  void ReceiveBonFireState(int state, int leftTime, int rightNum, int curQuestionId, std::string_view param);
  void ReceiveDiceResult(const ThreeDice& dice);
  void ReceiveAllDiceResult(const std::vector<DiceResult>& rolls);
  void SetDrinkNum(int n);  // of the player at this fire

 private:
  static constexpr int kDefaultPeople = 50, kDefaultExp = 150;
  static constexpr int kRulesParam = 147;
  static constexpr int kGuildLevelQuestion = 12803084, kMemberCountQuestion = 12803085;
  static constexpr ThreeDice kNotRolled{-1, -1, -1};

  void OnMemberAnswered(const msg::S2CGuildFireAnswer& answer);
  bool Asks(int question) const;
  void SetAnswers(std::string_view list);
  void SetGuildLevel(int level);
  void SetGangMember(int n);
  void SetNumbers(int right, const std::vector<int>& wrong);
  void ForgetDice();
  void CheckAllReady() const;

  float fireEnds_ = 0;                               // the last one that was told of
  bool m_meIsReady = false, m_otherIsReady = false;  // whose dice have come
  int _drinkNum = 0;
};

}  // namespace G
