using System.Collections;
using vantrel.context;
using vrk.core.switchboard;
using vrk.engine.drawing;
using vrk.engine.ui;

namespace vantrel.navigation;

/// <summary>
/// Has the control on its object lead to a screen, if the present one may be left. On that screen itself it is marked and leads nowhere.
/// </summary>
public sealed class GotoSceneButton : Component, IWayToScreen
{
    /// <summary>Only one of these buttons asks at a time.</summary>
    public const string ContextName = "GotoSceneButtonPending";

    [Authored]
    public string SceneName { get; set; } = "";

    /// <summary>What to show there, such as a page of the profile; nothing special if empty.</summary>
    [Authored]
    public string SceneContext { get; set; } = "";

    /// <summary>Whether the picture on the object goes while the button leads nowhere.</summary>
    [Authored]
    public bool Hide { get; set; }

    /// <summary>Shows while the button leads nowhere.</summary>
    [Authored]
    private SceneObject? selectedIndicator;

    private Selectable button = null!;
    private Visual? img;
    private FeatureBehaviour? feature;
    private VtrScenes target;
    private VtrScenes loadedScene;

    public string? Feature => ScreenFeature.Of(VtrScenesUtil.GetVtrSceneBySceneName(SceneName), SceneContext);

    private bool isThere => loadedScene == target
        && (SceneContext.Length == 0 || target != VtrScenes.Profile || (Finder.TryFind(out ProfilePage? page) && page.Open == SceneContext));

    public void GoToScene()
    {
        if (!ContextObjectUtil.HasContextObject(ContextName))
        {
            CommandUtil.Execute(goToScene());
        }
    }

    protected override void OnCreated()
    {
        button = this.GetComponentOrThrow<Selectable>();
        img = GetComponent<Visual>();
        feature = GetComponent<FeatureBehaviour>();

        if (button is Button pressed)
        {
            pressed.OnClick.AddListener(GoToScene);
        }
    }

    protected override void OnStarted()
    {
        target = VtrScenesUtil.GetVtrSceneBySceneName(SceneName);
        loadedScene = VtrScenesUtil.GetCurrentVtrScene();
        Engine.Current.Scenes.CurrentChanged += follow;
    }

    protected override void OnDestroyed() => Engine.Current.Scenes.CurrentChanged -= follow;

    protected override void OnFrame()
    {
        var isUsable = !isThere && !(feature.Exists() && feature.Bulwarked);

        if (isUsable != button.Interactable)
        {
            button.Interactable = isUsable;

            if (Hide && img.Exists())
            {
                img.Tint = img.Tint with { A = isUsable ? 1 : 0 };
            }
        }

        if (selectedIndicator.Exists() && selectedIndicator.ActiveSelf == isUsable)
        {
            selectedIndicator.SetActive(!isUsable);
        }
    }

    private void follow(Scene before, Scene now) => loadedScene = VtrScenesUtil.GetCurrentVtrScene();

    private IEnumerator goToScene()
    {
        ContextObjectUtil.CreateContextObject(ContextName);
        var endorsement = new EndorseSceneTransition();

        try
        {
            yield return endorsement;
        }
        finally
        {
            ContextObjectUtil.CleanupContextObject(ContextName, warnIfMissing: true);
        }

        if (endorsement is { Completed: true, Status.Succeeded: true })
        {
            CommandUtil.Execute(VtrScenesUtil.GetGoToSceneCommand(target, SceneContext));
        }
    }
}
