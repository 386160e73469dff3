/*
 * Keeps the registry of proxies, mediators and commands and carries notifications between them.
 * Classes are first provided as makers; the first call of EmberFacade::Instance then makes and
 * registers models, commands and mediators, in that order. From there a Note goes to the observers
 * listed under its name, be they handlers of mediators or the one that starts a command. The state
 * sits in a single Registry, which a reset of the engine empties so that it can be filled again.
 */
#include "framework/EmberFacade.h"

#include "engine/Engine.h"
#include "engine/core/Census.h"
#include "engine/core/Lacks.h"
#include "framework/Registrations.h"
#include "util/OrderedMap.h"

namespace G {

struct Facade::Registry {
  // Together with equal_to<> this lets find take a string_view without building a string.
  struct Hash {
    using is_transparent = void;
    std::size_t operator()(std::string_view name) const { return std::hash<std::string_view>()(name); }
  };
  template <class V>
  using ByName = std::unordered_map<std::string, V, Hash, std::equal_to<>>;

  struct Observer {
    Ref<Object> owner;
    NoteHandler handle;
    [[no_unique_address]] engine::Census::Entry<engine::Census::Observers> counted;
  };
  using Observers = std::vector<Observer>;

  ByName<Ref<IProxy>> proxies;
  ByName<Ref<Mediator>> mediators;
  ByName<CommandFactory> commands;
  // While a notification is on its way, its list is replaced, not changed.
  ByName<std::shared_ptr<Observers>> observers;
  // Owns the observers of commands. Being a plain Object, it is also how NotifyObservers tells a
  // command from a mediator.
  std::unique_ptr<Object> commandOwner = std::make_unique<Object>();

  OrderedMap<std::string, EmberFacade::Maker> modelClasses, mediatorClasses;
  OrderedMap<std::string, CommandFactory> commandClasses;
  std::vector<std::unique_ptr<Object>> objects;  // made by the facade
  std::unique_ptr<EmberFacade> facade;
  bool open = false;

  void AddObserver(std::string_view name, const Ref<Object>& owner, NoteHandler handle) {
    auto& list = observers[std::string(name)];
    if (!list) list = std::make_shared<Observers>();
    // A count above 1 means that a delivery is walking this list. With three observers under way,
    // a fourth goes into a copy: the delivery ends after three, and the next one reaches four.
    if (list.use_count() > 1) list = std::make_shared<Observers>(*list);
    list->push_back({owner, std::move(handle)});
  }
  static void RemoveObserver(std::shared_ptr<Observers>& list, const Ref<Object>& owner) {
    auto shorter = std::make_shared<Observers>(*list);
    std::erase_if(*shorter, [&](const Observer& observer) { return observer.owner == owner; });
    list = std::move(shorter);
  }
  void Provide(auto& classes, std::string_view name, auto make) const {
    // MakeAll has already run by then, so a late class would not be made.
    if (facade) throw Fault("provided after the facade was made: " + std::string(name));
    classes.Set(std::string(name), make);
  }
  static void NoteAbsent(std::string_view name) { engine::Lacks::Note("class " + std::string(name)); }
  // First those that the order names, then the others as they were provided.
  void MakeAll(OrderedMap<std::string, EmberFacade::Maker> classes, std::span<const char* const> order, auto enter) {
    const auto make = [&](const std::string& name, EmberFacade::Maker maker) {
      engine::Guard(name, [&] {
        auto& object = objects.emplace_back(maker());
        enter(*object);
      });
    };
    for (const char* name : order) {
      if (const auto* maker = classes.Find(name)) {
        make(name, *maker);
        classes.Remove(name);
      } else {
        // A name in the order without a class is noted and passed over.
        NoteAbsent(name);
      }
    }
    for (const auto& [name, maker] : classes) make(name, maker);
  }
};

Facade::Registry& Facade::Shared() {
  static Registry registry;
  if (!registry.open) {
    // Set before the hook is added, so that the reset is registered once per filling. Emptying the
    // registry clears the flag, and the next call adds the hook again.
    registry.open = true;
    engine::AtReset([] {
      registry.objects.clear();  // first, since their ends may still ask for others
      registry = {};
    });
  }
  return registry;
}

Facade::Registry& Facade::Filled() {
  // Lookups go through here so that the first one builds the facade. Registering uses Shared and
  // does not set that off.
  EmberFacade::Instance();
  return Shared();
}

void Facade::RegisterProxy(IProxy& proxy) {
  // A second proxy of the same name takes the place of the first, unlike mediators, where the
  // first one stays.
  Shared().proxies.insert_or_assign(std::string(proxy.ProxyName()), &proxy);
  proxy.OnRegister();
}

Ref<IProxy> Facade::RetrieveProxy(std::string_view proxyName) {
  const auto& proxies = Filled().proxies;
  const auto found = proxies.find(proxyName);
  return found == proxies.end() ? Ref<IProxy>() : found->second;
}

Ref<IProxy> Facade::RemoveProxy(std::string_view proxyName) {
  const auto proxy = RetrieveProxy(proxyName);
  if (!proxy) return {};
  // Just the entry goes. An object made by the facade stays in objects until the reset.
  Shared().proxies.erase(std::string(proxyName));
  proxy->OnRemove();
  return proxy;
}

void Facade::RegisterMediator(Mediator& mediator) {
  auto& registry = Shared();
  if (!registry.mediators.try_emplace(mediator.MediatorName(), &mediator).second) return;
  // The handlers are moved out and interests_ is left empty, so a mediator gives them away once.
  for (auto& interest : std::exchange(mediator.interests_, {})) {
    registry.AddObserver(interest.notification, &mediator, std::move(interest.handle));
  }
  mediator.OnRegister();
}

Ref<Mediator> Facade::RetrieveMediator(std::string_view mediatorName) {
  const auto& mediators = Filled().mediators;
  const auto found = mediators.find(mediatorName);
  return found == mediators.end() ? Ref<Mediator>() : found->second;
}

Ref<Mediator> Facade::RemoveMediator(std::string_view mediatorName) {
  const auto mediator = RetrieveMediator(mediatorName);
  if (!mediator) return {};
  auto& registry = Shared();
  registry.mediators.erase(std::string(mediatorName));
  // Lists are replaced here, not shortened, so a delivery in progress keeps the one it began with.
  for (auto& [name, list] : registry.observers) Registry::RemoveObserver(list, mediator);
  mediator->OnRemove();
  return mediator;
}

void Facade::RegisterCommand(std::string_view notificationName, CommandFactory commandFunc) {
  auto& registry = Shared();
  // insert_or_assign returns false for a known name: the factory is exchanged and the observer
  // already there goes on serving it.
  if (!registry.commands.insert_or_assign(std::string(notificationName), commandFunc).second) return;
  registry.AddObserver(notificationName, registry.commandOwner.get(),
                       [&commands = registry.commands](const Note& note) {
                         // The factory is looked up on delivery, so an exchanged or removed
                         // command takes effect even for a note on its way. Each note calls the
                         // factory again.
                         const auto found = commands.find(note.name);
                         if (found != commands.end()) found->second()->Execute(note);
                       });
}

bool Facade::HasCommand(std::string_view notificationName) { return Filled().commands.contains(notificationName); }

void Facade::RemoveCommand(std::string_view notificationName) {
  if (!HasCommand(notificationName)) return;
  auto& registry = Shared();
  registry.commands.erase(std::string(notificationName));
  // find needs no test, because RegisterCommand made the list and removing observers may empty a
  // list but leaves its key.
  Registry::RemoveObserver(registry.observers.find(notificationName)->second, registry.commandOwner.get());
}

void Facade::NotifyObservers(const Note& note) {
  const auto& observers = Filled().observers;
  const auto found = observers.find(note.name);
  if (found == observers.end()) return;
  // Holding the pointer by value raises the count that AddObserver checks, and keeps the list
  // alive if a handler replaces it.
  const auto list = found->second;
  for (const auto& observer : *list) {
    if (!observer.owner) continue;
    // Taken before the call, as the handler may bring about the end of its owner.
    const std::type_info& receiver = typeid(*observer.owner);
    try {
      observer.handle(note);
    } catch (Fault& fault) {
      const bool command = receiver == typeid(Object);
      fault.Passes((command ? "the command" : engine::NameOf(receiver)) + " on " + std::string(note.name));
      // Passes the same fault on with the receiver added; the observers after this one do not get
      // the note.
      throw;
    }
  }
}

void NoteSender::SendAny(std::string_view name, Any body, Str type) {
  Facade::NotifyObservers({name, std::move(body), std::move(type)});
}

EmberFacade& EmberFacade::Instance() {
  auto& facade = Shared().facade;
  if (!facade) {
    facade.reset(new EmberFacade);  // before the entries, whose constructors read it
    // Models come first, so that commands and mediators find their proxies when they start.
    InitializeModel();
    InitializeController();
    InitializeView();
  }
  return *facade;
}

void EmberFacade::ProvideModel(std::string_view name, Maker make) {
  Shared().Provide(Shared().modelClasses, name, make);
}
void EmberFacade::ProvideMediator(std::string_view name, Maker make) {
  Shared().Provide(Shared().mediatorClasses, name, make);
}
void EmberFacade::ProvideCommand(std::string_view name, CommandFactory make) {
  Shared().Provide(Shared().commandClasses, name, make);
}

void EmberFacade::InitializeModel() {
  Shared().MakeAll(Shared().modelClasses, Registrations::Models(),
                   [](Object& object) { RegisterProxy(dynamic_cast<IProxy&>(object)); });
}

void EmberFacade::InitializeController() {
  const auto& classes = Shared().commandClasses;
  // The table pairs notifications with class names; a name that was not provided is noted and the
  // rest still registered.
  for (const auto& [notification, command] : Registrations::Commands()) {
    if (const auto* made = classes.Find(command)) {
      RegisterCommand(notification, *made);
    } else {
      Registry::NoteAbsent(command);
    }
  }
}

void EmberFacade::InitializeView() {
  Shared().MakeAll(Shared().mediatorClasses, Registrations::Mediators(),
                   [](Object& object) { RegisterMediator(dynamic_cast<Mediator&>(object)); });
}

}  // namespace G
