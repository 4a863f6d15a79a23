using vrk.engine.drawing;

namespace vrk.engine.ui;

/// <summary>
/// Knows which object is selected and has its <see cref="InputModule"/>s send the events of the UI, once per frame before
/// the per-frame hooks. A scene has one; between scenes there is none.
/// </summary>
public sealed class EventSystem : Component
{
    /// <summary>In pixels of an ordinary screen.</summary>
    private const float leastDrag = 10;

    private const float usualDotsPerInch = 96;

    private readonly List<InputModule> modules = [];
    private SceneObject? selected;
    private bool modulesKnown;
    private bool showsFocus = true;

    /// <summary>The one that works: of several, the one that was enabled first. Null if there is none.</summary>
    public static EventSystem? Current => Engine.Current.Ui.EventSystems is [var first, ..] ? first : null;

    /// <summary>What modules select where nothing else is to be.</summary>
    [Authored]
    public SceneObject? First { get; set; }

    /// <summary>Whether keys and gamepads move the selection and use what is selected.</summary>
    [Authored]
    public bool SendsNavigation { get; set; } = true;

    /// <summary>
    /// How far a pressed pointer moves before it drags, in pixels. On finer screens these are more: a fingertip rolls as far there while it taps.
    /// </summary>
    public float DragThreshold => leastDrag * Math.Max(1, Object.Game.Host.Screen.DotsPerInch / usualDotsPerInch);

    /// <summary>
    /// Answers for all controls what each of them would otherwise have to answer by itself: it hears of every event that it handles, before the
    /// object does, which may be gone afterwards.
    /// </summary>
    [Authored]
    public Component? AnswersForAll { get; set; }

    public InputModule? Module { get; private set; }

    /// <summary>The selected object; null if there is none or if it is inactive, destroyed or in a canvas that is switched off.</summary>
    public SceneObject? Selected =>
        selected.Exists() && selected.ActiveInHierarchy && !selected.MarkedForDestruction && !Canvas.Hides(selected.Transform) ? selected : null;

    /// <summary>The frame in which it was selected. What the player pressed in that frame was meant for something else.</summary>
    public int SelectedSince { get; private set; }

    /// <summary>Whether a change of the selection is under way. Until it is over, there can't be another.</summary>
    public bool IsSelecting { get; private set; }

    /// <summary>Whether the selected control shows that it is. Modules switch it off while the player uses a pointer.</summary>
    public bool ShowsFocus
    {
        get => showsFocus;
        set
        {
            if (showsFocus != value)
            {
                showsFocus = value;
                Object.Game.Ui.ChangeReach();
            }
        }
    }

    /// <summary>Selects an object in place of the one before; null selects nothing.</summary>
    /// <param name="target">The object.</param>
    /// <param name="cause">Handed to those who hear of it.</param>
    public void Select(SceneObject? target, UiEvent? cause = null)
    {
        if (IsSelecting)
        {
            Log.Warning($"{(target.Exists() ? target.Name : "Nothing")} cannot be selected while the selection changes.", this);
            return;
        }

        if (target == selected)
        {
            return;
        }

        cause ??= new UiEvent(this);
        IsSelecting = true;
        var before = selected;

        // Whatever the one before does as it hears of it, it is not selected any more.
        selected = null;
        UiEvents.Deselect.Send(before, cause);
        selected = target;
        SelectedSince = Object.Game.Clock.Frame;
        UiEvents.Select.Send(selected, cause);
        IsSelecting = false;
    }

    /// <summary>Adds all that is under a point of the screen to the list, the foremost first.</summary>
    /// <param name="point">In pixels from the lower left corner.</param>
    /// <param name="hits">The list.</param>
    public static void Cast(Vector2 point, List<PointerHit> hits) => Engine.Current.Ui.Cast.Run(point, hits);

    /// <summary>
    /// The foremost thing under a pointer at this point of the screen. All who ask within a frame get the same: what happens to the
    /// scene meanwhile counts from the next frame on.
    /// </summary>
    public PointerHit HitAt(Vector2 point) => Object.Game.Ui.Cast.HitAt(point);

    /// <summary>The foremost thing that a pointer would meet there on an object and what lies in it, if nothing covered that or cut it off.</summary>
    /// <param name="thing">The object.</param>
    /// <param name="point">In pixels from the lower left corner. It may lie beyond the screen.</param>
    /// <param name="camera">Through which the object is seen; null for what lies on the screen itself.</param>
    public PointerHit HitWithin(Transform thing, Vector2 point, Camera? camera) => Object.Game.Ui.Cast.HitWithin(thing, point, camera);

    /// <summary>Whether the object is selected, or would be if it were active.</summary>
    internal bool Holds(SceneObject thing) => selected == thing;

    internal void ModulesChanged() => modulesKnown = false;

    internal void Run()
    {
        // What has gone for longer than a moment is not selected any more when it comes back.
        if (!Selected.Exists())
        {
            Select(null);
        }

        if (!modulesKnown)
        {
            findModules();
        }

        foreach (var module in modules)
        {
            run(module, static module => module.UpdateModule());
        }

        if (!choose())
        {
            run(Module, static module => module.Process());
        }
    }

    internal override void Switched(bool on)
    {
        if (on)
        {
            Object.Game.Ui.EventSystems.Add(this);
            modulesKnown = false;
        }
        else
        {
            change(null);
            Select(null);
            Object.Game.Ui.EventSystems.Remove(this);
        }
    }

    private static void run(InputModule? module, Action<InputModule> step)
    {
        if (!module.Exists())
        {
            return;
        }

        try
        {
            step(module);
        }
        catch (Exception failure)
        {
            Log.Exception(failure, module);
        }
    }

    private static bool isWanted(InputModule module)
    {
        try
        {
            return module.ShouldActivate();
        }
        catch (Exception failure)
        {
            Log.Exception(failure, module);
            return false;
        }
    }

    private void findModules()
    {
        modulesKnown = true;
        modules.Clear();
        Object.GetComponents(modules);
        modules.RemoveAll(static module => !module.ActiveAndEnabled);

        if (Module.Exists() && !Module.ActiveAndEnabled)
        {
            change(null);
        }
    }

    /// <returns>Whether another module is the current one now.</returns>
    private bool choose()
    {
        foreach (var module in modules)
        {
            if (isWanted(module))
            {
                return change(module);
            }
        }

        return !Module.Exists() && modules.Count > 0 && change(modules[0]);
    }

    private bool change(InputModule? module)
    {
        if (module == Module)
        {
            return false;
        }

        run(Module, static module => module.Deactivate());
        Module = module;
        run(module, static module => module.Activate());
        return true;
    }
}
