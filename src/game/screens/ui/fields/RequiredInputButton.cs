/*
 * Listens to the fields from start to destruction and, when one changes, checks them all again to
 * set the button.
 */
using vrk.engine.ui;

namespace vantrel.ui.fields;

/// <summary>Lets the button on its object be used once none of its fields is empty.</summary>
public sealed class RequiredInputButton : Component
{
    [Authored]
    private InputField[] fields = [];

    private Button button = null!;

    protected override void OnStarted()
    {
        button = this.GetComponentOrThrow<Button>();

        foreach (var field in fields)
        {
            field.OnChanged.AddListener(evaluate);
        }

        // Listeners hear only later changes, so the first state is set here.
        evaluate("");
    }

    protected override void OnDestroyed()
    {
        foreach (var field in fields)
        {
            if (field.Exists())
            {
                field.OnChanged.RemoveListener(evaluate);
            }
        }
    }

    /// <summary>
    /// Spaces count as text, and without any fields the button can be used.
    /// </summary>
    private void evaluate(string changed) => button.Interactable = Array.TrueForAll(fields, static field => field.Text.Length > 0);
}
