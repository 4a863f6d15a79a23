using System.Collections;
using vantrel.prefabs;
using vantrel.prompts.behaviours;
using vantrel.sound;
using vrk.core.binding.instantiation;
using vrk.core.input.contexts;
using vrk.core.ui.prompts;
using vrk.engine.drawing;

namespace vantrel.prompts;

/// <summary>
/// Shows prompts on its object, one after the other, or on top of those that give way. Each has the template that its class and tags ask
/// for. A prompt closes when it was answered, when a scene goes, and when nobody waits for it any more.
/// </summary>
public sealed class GenericPrompter : VantrelPrompter
{
    private const float shade = 0.15f;

    /// <summary>Short waits must not make the screen flicker.</summary>
    private const float unhurriedShade = 0.8f;

    private static readonly VantrelPromptDisplayData usual = new(showModalBG: true, syncInputLayerToScope: true);

    /// <summary>Lies behind the topmost prompt if that wants it.</summary>
    [Authored]
    private ModalShield modalBackground = null!;

    /// <summary>How long prompts take to open and to close that have no animation of their own.</summary>
    [Authored]
    private float fallbackFadeTimeSecs = 0.2f;

    /// <summary>Templates of its own, which come before those that all prompters share.</summary>
    [Authored]
    private List<PrefabMetadata> preloadedPrompts = [];

    /// <summary>In the order in which they began.</summary>
    private readonly List<Shown> currentPrompts = [];

    public override IPrompt? CurrentPrompt => Topmost?.Prompt;

    /// <summary>The first of some prompts begins.</summary>
    [Authored("onNewPromptingStarted")]
    public SceneEvent OnNewPromptingStarted { get; } = new();

    /// <summary>Whether the newest prompt wants the screen behind it shaded.</summary>
    [Authored("onShowModalBG")]
    private SceneEvent<bool> onShowModalBG { get; } = new();

    /// <summary>Whether a prompt is about to close whose screen has gone.</summary>
    public bool IsClearing => currentPrompts.Exists(static shown => shown.IsGivenUp);

    internal Shown? Topmost => currentPrompts is [.., var top] ? top : null;

    /// <summary>What is known of the template that a prompt needs.</summary>
    public static PrefabContext Describe(IPrompt prompt) =>
        new PrefabContext([prompt.GetType().Name, .. (prompt as IPrefabPrompt)?.PrefabLookupTags ?? []])
            .WithPlatformContext()
            .WithLocaleOverrideContext()
            .WithGuestContext();

    public override IEnumerator Prompt(IPrompt prompt, VantrelPromptDisplayData? displayData = null)
    {
        Spinner.NoteQuestion(prompt);

        // It runs here and not with whoever asked, so that it closes in good order when they are gone.
        var shown = new Shown(prompt, displayData ?? usual);
        var showing = StartTask(displayPrompt(shown));

        try
        {
            while (!showing.IsEnded)
            {
                yield return null;
            }
        }
        finally
        {
            shown.GiveUp();
        }
    }

    private IEnumerator displayPrompt(Shown shown)
    {
        var scenes = Engine.Current.Scenes;
        var screen = scenes.Current;

        while (!canBeginPrompting(shown))
        {
            yield return null;

            // What was waited for may be over before the player could see it. What belongs to one screen goes with it; all else comes on the next.
            if (shown.IsGivenUp || shown.Prompt.Resolved || (HandlesScope(VantrelModalScope.Scene) && scenes.Current != screen))
            {
                yield break;
            }
        }

        var instance = getPromptInstance(shown.Prompt);

        if (!instance.Exists())
        {
            Log.Error($"Prefab lookup failed for prompt {shown.Prompt}", this);
            yield break;
        }

        shown.Instance = instance;
        shown.BegunAt = Time.Unscaled;

        if (!shown.Data.StaysOverScenes)
        {
            scenes.Unloaded += shown.GiveUp;
        }

        try
        {
            currentPrompts.Add(shown);
            placeBackground();

            if (currentPrompts.Count == 1)
            {
                OnNewPromptingStarted.Invoke();
            }

            fill(shown);
            var unfinished = instance.Object.AddComponent<UnfinishedDialog>();
            unfinished.Begin(shown.Prompt);
            yield return open(instance).WithBlockingInputContext();
            instance.BlocksPointer = true;

            while (!shown.Prompt.Resolved && !shown.IsGivenUp)
            {
                yield return null;
            }

            if (shown.Prompt.Resolved)
            {
                unfinished.End();
            }
            else if (shown.Prompt is IDismissablePrompt unanswered)
            {
                unanswered.Dismiss();
            }

            instance.BlocksPointer = false;

            if (instance.Object.TryGetComponent<PlayAudioOnCreation>(out var sound))
            {
                sound.PlayEnd();
            }

            leave(shown);
            yield return close(instance).WithBlockingInputContext();
        }
        finally
        {
            scenes.Unloaded -= shown.GiveUp;
            leave(shown);
            Destruction.DestroyNow(instance.Exists() ? instance.Object : null);
        }
    }

    private bool canBeginPrompting(Shown next) =>
        (!IsHeldBack || next.Data.ComesInMatches)
            && (CurrentPrompt is not { } current || (current is IYieldablePrompt yielding && yielding.YieldsTo(next.Prompt)));

    private Group? getPromptInstance(IPrompt prompt)
    {
        var context = Describe(prompt);
        Log.Info($"{context} In Scene: {Engine.Current.Scenes.Current.Name}");
        var own = preloadedPrompts.Find(each => context.Match(each.GetMetadata()));
        var instance = own.Exists()
            ? InstantiateUtil.Instantiate(own, Transform, zeroTransform: false)
            : this.GetComponentOrThrow<PrefabLoader>().GetAndInstantiatePrefab(context, Transform);
        return instance.Exists() ? instance.GetComponentForced<Group>() : null;
    }

    /// <summary>Hands the prompt to its template.</summary>
    private void fill(Shown shown)
    {
        var instance = shown.Instance!;

        if (shown.Data.SyncInputLayerToScope)
        {
            var contexts = new List<CreateInputContext>();
            instance.Transform.GetMonoInterfacesInChildren(includeSelf: true, includeInactive: true, contexts);
            contexts.ForEach(context => context.UpdateContextLayer((int)scopes[0]));
        }

        if (shown.Prompt is IPromptWithData { PromptData: { } data })
        {
            instance.GetComponentForced<SubscriptionProvider>().Data = data;
        }

        foreach (var behaviour in instance.GetMonoInterfaces<PromptBehaviour>())
        {
            behaviour.Initialize(shown.Prompt);
        }

        // Keys are blocked until it is open. Pointers meet the background.
        instance.BlocksPointer = false;
    }

    private IEnumerator open(Group instance) =>
        instance.Object.TryGetComponent<PromptAnims>(out var animations) ? animations.AnimateOpen() : new Wait(fallbackFadeTimeSecs);

    private IEnumerator close(Group instance) =>
        instance.Object.TryGetComponent<PromptAnims>(out var animations)
            ? animations.AnimateClose()
            : new FadeCanvasGroup(instance, FadeTypes.OpaqueToTransparent, fallbackFadeTimeSecs, Timespace.Unscaled);

    /// <summary>Lets the next one come, while this one still closes.</summary>
    private void leave(Shown shown)
    {
        if (currentPrompts.Remove(shown) && this.Exists())
        {
            placeBackground();
        }
    }

    private void placeBackground()
    {
        if (currentPrompts is [.., { Data.ShowModalBG: true } top])
        {
            var (place, topmost) = (modalBackground.Transform.SiblingIndex, top.Instance!.Transform.SiblingIndex);
            modalBackground.Transform.SiblingIndex = place < topmost ? topmost - 1 : topmost;
            modalBackground.FadeSeconds = top.Prompt is Spinner ? unhurriedShade : shade;
            modalBackground.Show = true;
        }
        else
        {
            modalBackground.FadeSeconds = shade;
            modalBackground.Show = false;
        }

        onShowModalBG.Invoke(modalBackground.Show);
    }

    internal sealed class Shown(IPrompt prompt, VantrelPromptDisplayData data)
    {
        public double BegunAt { get; set; }

        public IPrompt Prompt => prompt;

        public VantrelPromptDisplayData Data => data;

        public Group? Instance { get; set; }

        public bool IsGivenUp { get; private set; }

        public void GiveUp(Scene? unloaded = null) => IsGivenUp = true;
    }
}
