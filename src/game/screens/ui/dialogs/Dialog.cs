namespace vantrel.ui.dialogs;

/// <summary>A dialog that a screen shows by itself, without the prompter.</summary>
public class Dialog : Component
{
    /// <summary>What happens when the player agrees.</summary>
    public Action? OnConfirm { get; set; }

    [Authored]
    public bool CloseOnConfirm { get; set; } = true;

    /// <summary>Makes one that fills its parent.</summary>
    public static T Open<T>(T template, Transform parent)
        where T : Dialog
    {
        var dialog = template.Copy(parent);
        dialog.Transform.ToIdentityTransform();

        if (dialog.Transform is RectTransform rect && parent is RectTransform room)
        {
            rect.SetSize(room.Size);
        }

        return dialog;
    }

    public void Close() => Object.Destroy();

    public void Confirm()
    {
        OnConfirm?.Invoke();

        if (CloseOnConfirm)
        {
            Close();
        }
    }
}
