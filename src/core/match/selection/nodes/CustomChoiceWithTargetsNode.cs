/*
 * Lets the player pick an option by number and then walks through the target steps prepared for
 * that option. The constructor builds the first step of each option up front, and the picked
 * number is the index into that array, so NodeToAdvanceTo and PeekNode only look it up. If the
 * message says to ignore the first step, enter picks the lone option itself and moves straight on
 * to its targets. The answer joins the number with the responses of the steps.
 */
using vrk.core.match.messages;
using vrk.core.match.selection.answers;
using vrk.core.match.selection.choices;
using vrk.core.match.selection.messages;

namespace vrk.core.match.selection.nodes;

/// <summary>The player chooses one of some options, which are shown as cards, and then what it is aimed at.</summary>
public sealed class CustomChoiceWithTargetsNode : RootSelection, IDetailedCustomChoice, ISingleIntegerChoice, IProtectedEntityChoice
{
    public const string FORCE_NO_CANCEL_PARAM = "ForceNoCancel";

    private readonly CustomChoiceWithTargetsRequired message;
    /// <summary>
    /// Runs parallel to the options by index; null marks an option that needs no targets.
    /// </summary>
    private readonly TargetInfoNode?[] choiceTargets;

    public CustomChoiceWithTargetsNode(CustomChoiceWithTargetsRequired message, ISelectionNodeFactory factory)
        : base(message, factory)
    {
        this.message = message;
        // Steps [A, B, C] become a node for A that is handed B and C to follow it, while an empty
        // list becomes null. The first step can be cancelled unless the choice is both forced and
        // skipped, because then there would be no option to go back to.
        choiceTargets = [.. message.ChoiceTargets.Select(steps => steps is [var next, .. var others]
            ? factory.GetSelection(next, mayCancel: !(message.Forced && message.IgnoreFirst), this, this, others)
            : null)];
        ProtectedEntityIDs = readProtectedTargets(message.Params);
        ChoiceAbilityID = message.Params.GetValueOrDefault("AbilityID")?.ToString() is { } ability ? new AbilityID(ability) : null;
    }

    public string ChoiceKind => message.ChoiceKind ?? "";

    public IReadOnlyList<SerializedEntity> Choices => message.Choices;

    public IReadOnlyList<TargetPreference> ChoicePreferences => message.TargetPreferences;

    public EntityID? SourceEntity => message.SourceEntity;

    public AbilityID? ChoiceAbilityID { get; }

    public IReadOnlyList<EntityID> ProtectedEntityIDs { get; }

    public int? SelectedNumber { get; private set; }

    public override bool MayAdvance => !message.Forced || SelectedNumber is not null;

    /// <summary>Whoever has to choose can only take back a choice.</summary>
    public override bool MayCancel =>
        message.Params.GetValueOrDefault(FORCE_NO_CANCEL_PARAM) is not true && (!message.Forced || SelectedNumber is not null);

    /// <summary>
    /// Null has two meanings: no option is picked yet, or the picked one has no targets. The number
    /// is not checked against the array, so one out of range throws.
    /// </summary>
    public override ISelectionNode? NodeToAdvanceTo => SelectedNumber is { } choice ? choiceTargets[choice] : null;

    protected override bool hasClearableState => SelectedNumber is not null;

    public void Select(int number) => SelectedNumber = number;

    public ISelectionNode? PeekNode(int number) => choiceTargets[number];

    protected override void enter(bool fromCancel)
    {
        // The player has a real choice to make here, so the node just waits.
        if (!message.IgnoreFirst)
        {
            return;
        }

        if (fromCancel)
        {
            // The first target step was built without the right to cancel in this case, so coming
            // back here means that the flow is broken.
            if (message.Forced)
            {
                throw new InvalidOperationException("Attempting to cancel a forced CustomChoiceWithTargets selection.");
            }

            if (MayCancel)
            {
                // There is nothing to see here, so whoever comes back declines.
                Cancel();
            }
        }
        else if (message.Choices.Count == 1)
        {
            // Select has to come before Advance, since both MayAdvance and NodeToAdvanceTo read
            // the number.
            Select(0);
            Advance();
        }
        else
        {
            throw new InvalidOperationException("Ignore first is only valid if there is only one choice available.");
        }
    }

    protected override void clearState() => SelectedNumber = null;

    /// <summary>
    /// A missing number is a valid answer only when the choice is not forced; it is then passed on
    /// as null, not as -1.
    /// </summary>
    protected override object getResponseMessage(bool cancelled) => SelectedNumber is null && message.Forced
        ? throw new InvalidOperationException("Response message is invalid before a selection is made.")
        : Outgoing.CustomChoiceWithTargets(message, SelectedNumber, getResponses());

    private static EntityID[] readProtectedTargets(IReadOnlyDictionary<string, object?> parameters)
    {
        // A missing key is normal and stays silent, but a key with a value of the wrong type, null
        // included, is logged.
        if (!parameters.TryGetValue("ProtectedTargets", out var value))
        {
            return [];
        }

        if (value is not object?[] targets)
        {
            Log.Error("Received protected targets from the server, but failed to cast the value.");
            return [];
        }

        var read = new List<EntityID>(targets.Length);

        // A bad entry costs only itself: a list of one valid id, the number 5 and the text "x"
        // yields one id and two log entries.
        foreach (var target in targets)
        {
            if (target is not string text)
            {
                Log.Error($"{target} in ProtectedTargets param was of an unexpected type.");
            }
            else if (Guid.TryParse(text, out var id))
            {
                read.Add(new EntityID(id));
            }
            else
            {
                Log.Error($"{target} in ProtectedTargets param could not be mapped to an entity id.");
            }
        }

        return [.. read];
    }
}
