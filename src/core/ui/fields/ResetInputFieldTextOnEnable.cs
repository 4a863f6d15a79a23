using vrk.engine.ui;

namespace vrk.core.ui.fields;

/// <summary>Has the <see cref="InputField"/> on its object begin with the same text whenever it appears.</summary>
public sealed class ResetInputFieldTextOnEnable : Component
{
    /// <summary>The key of the text; empty for none.</summary>
    [Authored]
    private string resetLocString = "";

    protected override void OnEnabled() => this.GetComponentOrThrow<InputField>().Text = L.LT(resetLocString);
}
