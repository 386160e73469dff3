#pragma once

#include "resource/patch/PatchFiles.h"
#include "util/Singleton.h"

namespace G {

// Compares the packed content with the content server's before anything is loaded, downloads what differs into the
// bundle cache, and a changed code library into its place.
class UpdateGame : public SingletonEmber<UpdateGame> {
 public:
  // Calls back once the content is ready. When it can't be made ready, the player is told and the game goes no further.
  static void checkUpdate(std::function<void()> OnUpdateCallback);

 protected:
  void Fields(engine::Binder& b) override;

 private:
  using Queue = std::vector<AssetBundleInfo>;

  static void showLoadProcess(std::string_view tips, int process);
  static void ShowError(std::string_view title, std::string_view text);
  static void ShowNetworkError();
  static bool isNeedUpdate(const AssetBundleInfo& info);
  static bool IsFetched(const AssetBundleInfo& info);
  static std::uintmax_t MissingRoom(const Queue& queue);
  void cancelUpdate();

  // Each step of the check tells the player where it fails.
  engine::Routine Check();
  static engine::Routine ReadVersion(bool& read);
  static engine::Routine ReadIndexes(bool& read);
  engine::Routine Download(Queue queue);
  enum class Progress { Hidden, Shown };
  template <class Request>
  static engine::Routine Watch(Request request, Progress progress = Progress::Hidden);
  engine::Routine Fetch(const AssetBundleInfo& info, bool& success);
  engine::Routine FetchCode(const AssetBundleInfo& info, bool& success);
  static void Restart();
  static void DropUnlisted();
  void Complete();

  std::vector<std::function<void()>> _onUpdateInitialized;
  bool codeHot = false;  // a new code library was written: it runs after a restart
};

}  // namespace G
