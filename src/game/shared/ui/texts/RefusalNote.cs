using vrk.core.ui;
using vrk.engine.drawing;

namespace vantrel.ui.texts;

/// <summary>While its control can't be used, a note says why, in the words of the first validator beside it that refuses.</summary>
public sealed class RefusalNote : Component
{
    [Authored]
    private Text note = null!;

    private readonly List<ISelectableValidatorWithTooltip> validators = [];

    /// <summary>What stands there otherwise, which others may change meanwhile.</summary>
    private string usual = "";

    /// <summary>Null while that is shown.</summary>
    private string? reason;

    protected override void OnStarted() => Object.GetComponents(validators);

    protected override void OnFrame()
    {
        usual = note.Value == reason ? usual : note.Value;
        reason = find();

        if (note.Value != (reason ?? usual))
        {
            note.Value = reason ?? usual;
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
