using vrk.engine.ui;
using vrk.protocol;

namespace vantrel.social.chat;

/// <summary>Enter sends what is written, and the player can write on.</summary>
public sealed class SubmitOnEnter : Component
{
    [Authored]
    public SceneEvent SubmitAction { get; } = new();

    /// <summary>Whether the field stays ready.</summary>
    [Authored]
    public bool ReselectOnSubmit { get; set; } = true;

    private InputField field = null!;

    protected override void OnStarted()
    {
        field = this.GetComponentOrThrow<InputField>();
        field.OnSubmit.AddListener(submit);
    }

    private void submit(string text)
    {
        SubmitAction.Invoke();

        // At once: what the player types in the same frame belongs to the next message.
        if (ReselectOnSubmit && Object.ActiveInHierarchy)
        {
            field.Edit();
        }
    }
}
