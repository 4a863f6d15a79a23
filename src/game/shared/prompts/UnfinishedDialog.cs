using vrk.core.account;
using vrk.core.data.composition;
using vrk.core.ui.prompts;
using vrk.engine.ui;

namespace vantrel.prompts;

/// <summary>
/// Keeps what the player has written and chosen in a dialog that is taken from them, as by a match or the end of their session. They find it when
/// they open that again. It has nothing to keep once there was an answer, except for a letter: whoever sends that empties its field.
/// </summary>
internal sealed class UnfinishedDialog : Component
{
    private static readonly PerPlayer<Dictionary<string, object?[]>> interrupted = new(static () => []);

    private readonly List<Selectable> controls = [];
    private InputField[] letters = [];
    private string name = "";

    /// <summary>What the dialog itself has shown; null before that, and after an answer.</summary>
    private object?[]? offered;

    /// <param name="prompt">What the dialog is about.</param>
    public void Begin(IPrompt prompt)
    {
        name = string.Join(' ', [
            prompt.GetType().Name, .. (prompt as IPrefabPrompt)?.PrefabLookupTags ?? [],
            (prompt as IPromptWithData)?.PromptData?.TryGetOne<NameLookup>()?.Name]);

        // What comes later are rows of lists, which may be others the next time.
        Object.GetComponentsInChildren(controls, includeInactive: true);
    }

    /// <summary>The player has given an answer, or closed it.</summary>
    public void End() => offered = Array.Exists(letters, static letter => letter.Text.Length > 0) ? offered : null;

    /// <summary>By now all is shown that the dialog shows by itself.</summary>
    protected override void OnFrame()
    {
        Enabled = false;

        if (controls.Exists(static control => control is InputField { IsSecret: true }))
        {
            // A switch there shows the password, which may be another one the next time.
            controls.RemoveAll(static control => control is not InputField);
        }

        offered = [.. controls.Select(read)];
        letters = [.. controls.OfType<InputField>().Where(static field => field.IsLetter)];

        if (interrupted.Value.Remove(name, out var left))
        {
            foreach (var (control, value) in controls.Zip(left))
            {
                write(control, value);
            }
        }
    }

    protected override void OnDestroyed()
    {
        if (offered is not null && !offered.SequenceEqual(controls.Select(read)))
        {
            interrupted.Value[name] = [.. controls.Select(read).Zip(offered, static (now, before) => Equals(now, before) ? null : now)];
        }
    }

    /// <summary>Passwords stay nowhere.</summary>
    private static object? read(Selectable control) => control switch
    {
        InputField { IsSecret: false } field => field.Text,
        Toggle toggle => toggle.IsOn,
        DropDown choice => choice.Value,
        Slider slider => slider.Value,
        _ => null,
    };

    private static void write(Selectable control, object? value)
    {
        switch (control, value)
        {
            case (InputField field, string text):
                field.Text = text;
                field.IsWrittenOn = true;
                break;
            case (Toggle toggle, bool isOn):
                toggle.IsOn = isOn;
                break;
            case (DropDown choice, int place):
                choice.Value = place;
                break;
            case (Slider slider, float amount):
                slider.Value = amount;
                break;
        }
    }
}
