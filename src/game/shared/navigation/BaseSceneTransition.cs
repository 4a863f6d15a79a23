using System.Collections;
using vantrel.analytics;
using vantrel.animation;
using vrk.core.account;
using vrk.core.input.modules;
using vrk.engine.ui;

namespace vantrel.navigation;

/// <summary>
/// Takes the player to another screen. While one transition runs, all others end at once and change nothing. It asks nobody: see
/// <see cref="EndorseSceneTransition"/>.
/// </summary>
/// <param name="toScene">The other screen.</param>
public abstract class BaseSceneTransition(VtrScenes toScene) : Command, ILockInputProcessing
{
    protected readonly VtrScenes toScene = toScene;

    private readonly List<CompositeInputModule> lockedModules = [];

    public abstract bool IsInputLocked { get; }

    /// <summary>Where the player was.</summary>
    protected VtrScenes fromScene { get; set; }

    /// <summary>Whether the navigation bar stays away until the player has arrived.</summary>
    protected abstract bool hidesNavigation { get; }

    /// <summary>Whether the old screen goes before the new one is there.</summary>
    protected virtual bool leavesScreen => true;

    /// <summary>Whether another screen has taken the place of the old one.</summary>
    protected bool hasArrived { get; set; }

    protected override IEnumerator execute()
    {
        var mutex = Finder.FindOrThrow<TransitionMutex>();

        if (mutex.Transitioning || toScene == VtrScenes.NONE)
        {
            yield break;
        }

        fromScene = VtrScenesUtil.GetCurrentVtrScene();
        mutex.TransitioningTo = toScene;

        try
        {
            yield return executeOutro();
            var report = new SceneChangeReport(fromScene, toScene);
            yield return prepare();
            report.BeginLoading();

            if (Finder.TryFind(out ChangeGlobalNavParent? navigation))
            {
                navigation.UnparentGlobalNav(hidesNavigation);
            }

            yield return executeSceneTransition();

            if (hasArrived)
            {
                report.Arrive();
            }

            if (navigation.Exists())
            {
                navigation.ReparentGlobalNav();
            }

            yield return executeIntro();
        }
        finally
        {
            // Whatever went wrong, the player must be able to go on.
            unlockInput();

            if (mutex.Exists())
            {
                mutex.TransitioningTo = VtrScenes.NONE;
            }
        }
    }

    protected virtual IEnumerator executeOutro()
    {
        yield break;
    }

    protected abstract IEnumerator executeSceneTransition();

    protected virtual IEnumerator executeIntro()
    {
        yield break;
    }

    /// <summary>Plays the animations of an occasion, while the player can't use anything.</summary>
    protected static Command play(string context) =>
        new PlayContextualBlockingAnimations(context, PlayContextualBlockingAnimations.DEFAULT_TIMEOUT).WithBlockingInputContext();

    /// <summary>Keeps the player from using anything while <see cref="IsInputLocked"/>.</summary>
    protected void lockInput()
    {
        if (EventSystem.Current is var events && events.Exists())
        {
            events.Object.GetComponents(lockedModules);
            lockedModules.ForEach(module => module.RegisterInputProcessingLock(this));
        }
    }

    protected void unlockInput()
    {
        foreach (var module in lockedModules)
        {
            if (module.Exists())
            {
                module.UnregisterInputProcessingLock(this);
            }
        }

        lockedModules.Clear();
    }

    private IEnumerator prepare()
    {
        if (Finder.FindOrThrow<AccountProvider>().Initialized)
        {
            yield return new PrepareSceneChange(leavesScreen);
        }

        // That takes a while, on another thread. What both screens need is still in use.
        CommandUtil.Execute(new FreeMemoryCommand(FreeMemoryCommand.FreeMemoryOptions.UnloadUnusedResources));
    }
}
