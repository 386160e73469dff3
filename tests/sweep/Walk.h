#pragma once

#include "standin/Sight.h"
#include "tests/sweep/Client.h"
#include "tests/sweep/Dice.h"
#include "tests/sweep/Feature.h"
#include "tests/sweep/Pictures.h"
#include "tests/sweep/Watchdog.h"

namespace G {
class BaseUIView;
}

namespace G::sweep {

// Seeded steps through one feature, in the places of player, server and the other features, on a fresh client.
// What it finds fails the running test. Faults that handlers end in are expected of made-up data, and only traced.
class Walk {
 public:
  // SWEEP_SEED in the environment, else always the same.
  static int Seed();
  // From its window down.
  static std::string PathOf(const SceneNode& node);

  explicit Walk(const std::string& folder);

  // `after` is called with each step that has been taken.
  void Run(int seed, const std::function<void(const std::string& step)>& after = {});
  // To every window that has an id, with the bodies that the client itself sends.
  void FollowJumps();
  void LogOutAndIn(Client::Guide guide);
  // What the steps so far have reached.
  std::string Summary() const;
  const std::set<std::string>& WindowsSeen() const { return seen_; }  // also those of other features

 private:
  struct Notification {
    std::string name;
    Any body;
    bool sure;  // a listener names the kind of its body
  };
  // What one run has found out on its way.
  struct Learned {
    // Handlers that take whatever comes don't say what they read. Their fault over a missing body does.
    std::map<std::string, BodyKind> bodies;
    std::map<std::string, std::string> pages;  // the template that a notification brings
    std::vector<Notification> openers;
    std::set<std::string> opened, pressed;
  };

  int Length() const;
  void Step();
  void Begin(const std::string& step);
  // False when there was nothing of the kind to do.
  bool Notify();
  bool Press();
  void TapAgain(const Ref<SceneNode>& button);
  void SeeClose(const Ref<SceneNode>& button);
  bool Deliver();
  void Wait();
  void CloseWindows();
  void KillHero();

  void Send(const Notification& note);
  void LookAtWindows();
  void SeeNews(const sight::Nodes& before);
  bool IsBarePage(const SceneNode& window) const;
  void SeeEscape();
  Ref<SceneNode> WhereToPress();
  Ref<SceneNode> WhatToPress(const std::vector<Ref<SceneNode>>& nodes);
  void Judge();
  bool Learn(std::string_view fault);
  void LearnPage(std::string_view listener);
  bool IsUnsure() const { return sent_ && !sent_->sure; }
  bool IsUnreadBody(const engine::OutputLine& caught) const;
  bool IsLacking(const std::string& missed) const;
  void Fail(const std::string& finding);

  Watchdog watchdog_;
  std::optional<Client> client_{std::in_place};
  const Feature feature_;
  Dice dice_;
  std::set<std::string> windows_, seen_, left_;      // left: by the back key
  std::map<std::string, std::string> pathsByClass_;  // of the windows
  std::optional<Pictures> pictures_;
  Learned learned_;

  int number_ = 0;
  std::string step_;
  bool makesUp_ = false;              // the first steps only press, wait and notify without data
  std::optional<Notification> sent_;  // by this step
  std::set<std::string> found_;
  sight::Nodes windowsBefore_;  // those that news may not lift
  int pressed_ = 0, messages_ = 0, commands_ = 0;
};

}  // namespace G::sweep
