using System.Globalization;
using vrk.engine.drawing;
using vrk.engine.ui;

namespace vrk.core.ui;

/// <summary>Lets the player choose a whole number with two buttons, of which one is off at each end.</summary>
public sealed class NumberPicker : Component
{
    [Authored]
    private Text number = null!;

    [Authored]
    private Selectable less = null!;

    [Authored]
    private Selectable more = null!;

    private int value = 1;
    private int min = 1;
    private int max = 99;
    private bool isMade;

    [Authored]
    public int Value
    {
        get => value;
        set => set(value);
    }

    [Authored]
    public int Min
    {
        get => min;
        set
        {
            min = value;
            set(this.value);
        }
    }

    /// <summary>Below the least number it counts for nothing: only that one can be chosen then.</summary>
    [Authored]
    public int Max
    {
        get => max;
        set
        {
            max = value;
            set(this.value);
        }
    }

    [Authored]
    public SceneEvent<int> OnChanged { get; } = new();

    public void Less() => Value--;

    public void More() => Value++;

    protected override void OnCreated()
    {
        isMade = true;
        value = fit(value);
        show();
    }

    private int fit(int wanted) => Math.Clamp(wanted, min, Math.Max(min, max));

    private void set(int wanted)
    {
        // While it is being built, the limits may come after the number.
        var next = isMade ? fit(wanted) : wanted;
        var isNew = next != value;
        value = next;

        if (isMade)
        {
            show();

            if (isNew)
            {
                OnChanged.Invoke(value);
            }
        }
    }

    private void show()
    {
        number.Value = value.ToString(CultureInfo.CurrentCulture);
        less.Interactable = value > min;
        more.Interactable = value < max;
    }
}
