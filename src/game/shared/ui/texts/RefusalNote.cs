using vrk.core.ui;
using vrk.engine.drawing;

namespace vantrel.landing;

/// <summary>While a place can't be entered, its note says what opens it, in the words of the first validator beside it that refuses.</summary>
public sealed class LockedPlaceNote : Component
{
    [Authored]
    private Text note = null!;

    private readonly List<ISelectableValidatorWithTooltip> validators = [];

    /// <summary>What the place's feature has to say, which may change meanwhile; null while the place is open.</summary>
    private string? usual;

    protected override void OnStarted() => Object.GetComponents(validators);

    protected override void OnFrame()
    {
        var reason = find();

        if (reason is null && usual is not null)
        {
            (note.Value, usual) = (usual, null);
        }
        else if (reason is not null && note.Value != reason)
        {
            (usual, note.Value) = (note.Value, reason);
        }
    }

    private string? find()
    {
        foreach (var validator in validators)
        {
            if (validator is { enabled: true, Validate: false, DisabledTooltip.DisplayText: { Length: > 0 } reason })
            {
                return reason;
            }
        }

        return null;
    }
}
