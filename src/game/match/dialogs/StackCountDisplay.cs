using System.Globalization;
using vrk.engine.drawing;

namespace vantrel.match.dialogs;

/// <summary>Stands on a card that stands for several.</summary>
public sealed class StackCountDisplay : Component
{
    [Authored]
    private Text label = null!;

    public void Show(int count)
    {
        label.Value = string.Create(CultureInfo.CurrentCulture, $"× {count}");
        Object.SetActive(count > 1);
    }
}
