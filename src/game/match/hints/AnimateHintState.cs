/*
 * Turns a hint type and strength into animator parameters, of which at most one is true at a time.
 * The component registers with the Hinter when it starts and unregisters when destroyed; in
 * between, each update reads HintType and HintStrength, has shownParameter pick an index, and
 * writes all the parameters.
 */
using vantrel.cards;
using vrk.core.match;
using vrk.core.match.selection.messages;
using vrk.engine.animation;

namespace vantrel.match.hints;

/// <summary>Has an animator show whether what its object stands for can be chosen, and how good that would be.</summary>
public sealed class AnimateHintState : Subscriber<EntityComponent>
{
    [Authored]
    private Animator animator = null!;

    [Authored]
    private string negativeParameter = "negativeHint";

    [Authored]
    private string weakParameter = "weakHint";

    [Authored]
    private string strongParameter = "strongHint";

    [Authored]
    private string forcedParameter = "forcedAttack";

    [Authored]
    private string unselectParameter = "unselectHint";

    private Hinter? hinter;
    /// <summary>
    /// Hashes of the five names above, empty until start has run.
    /// </summary>
    private int[] parameters = [];

    /// <summary>Set by the <see cref="Hinter"/>, like the strength.</summary>
    public MatchHint HintType { get; set; }

    /// <summary>
    /// Has no effect while HintType is NONE.
    /// </summary>
    public TargetStrength HintStrength { get; set; }

    /// <summary>Adds what the object stands for.</summary>
    public void GetEntities(List<EntityComponent> entities)
    {
        if (Model is { } entity)
        {
            entities.Add(entity);
        }
    }

    protected override void start()
    {
        // There may be no Hinter; the field then stays empty, and onDestroy has nothing to
        // unregister from.
        if (Finder.TryFind(out hinter))
        {
            hinter.RegisterHinter(this);
        }

        // The order is fixed by shownParameter, which returns places in this list: 0 negative, 1
        // weak, 2 strong, 3 forced, 4 unselect. Change both together.
        parameters = Array.ConvertAll([negativeParameter, weakParameter, strongParameter, forcedParameter, unselectParameter], Animator.HashOf);
    }

    protected override void onDestroy()
    {
        if (hinter.Exists())
        {
            hinter.UnregisterHinter(this);
        }
    }

    protected override void update()
    {
        // Without a model the animator keeps what it was last told.
        if (Model is null)
        {
            return;
        }

        // The first case that fits wins, so strength goes before type: Select with Forced gives 3,
        // Select with a strength not named there gives 2, and another type with that strength
        // gives 4.
        var shown = shownParameter();

        // Writes the false ones too, which clears the previous hint; -1 matches no index and so
        // clears them all.
        for (var i = 0; i < parameters.Length; i++)
        {
            animator.SetBool(parameters[i], i == shown);
        }
    }

    /// <summary>Its place in the list; -1 for none.</summary>
    private int shownParameter() => (HintType, HintStrength) switch
    {
        (MatchHint.NONE, _) or (_, TargetStrength.CanAutoSelect) => -1,
        (_, TargetStrength.Negative) => 0,
        (_, TargetStrength.Weak or TargetStrength.Depleted) => 1,
        (_, TargetStrength.Forced or TargetStrength.ForcedAttacker) => 3,
        (MatchHint.Select, _) => 2,
        _ => 4,
    };
}
