using System.Globalization;
using vantrel.cards.upgrades;
using vantrel.match;
using vantrel.ui.values;
using vrk.core.attributes;
using vrk.core.match;
using vrk.engine.animation;
using vrk.engine.drawing;

namespace vantrel.cards.face;

/// <summary>
/// Shows a number of a card in the colour of what has happened to it. An empty one takes its stone away, the icon beside it. The
/// animator above hears when the number changes, but not when another card comes.
/// </summary>
/// <typeparam name="T">What has the number.</typeparam>
public abstract class NumberRenderer<T> : TextRenderer<T>
    where T : DataComponent, IVersionedModel
{
    [Authored]
    private Color normalColor = Color.White;

    /// <summary>Of a number that is better than printed.</summary>
    [Authored]
    private Color modUpColor = Color.White;

    /// <summary>Of a number that is worse than printed.</summary>
    [Authored]
    private Color modDownColor = Color.White;

    private Animator? animator;
    private Icon? stone;
    private int cached;

    /// <summary>What changes of the number are measured by.</summary>
    protected abstract int counted { get; }

    /// <summary>What the animator calls the number.</summary>
    protected abstract string counterName { get; }

    /// <summary>Printed cards have nothing behind them; those in a match and heroes with upgrades do.</summary>
    protected bool canChange => Model!.Composition!.Has<EntityComponent>() || Model.Composition.Has<UpgradesData>();

    protected override void awake()
    {
        animator = Object.GetComponentInParents<Animator>();
        stone = Object.GetComponent<Icon>();
    }

    protected override void modelChanged() => cached = counted;

    protected override void dirtyUpdate()
    {
        if (counted is var now && now != cached)
        {
            if (animator.Exists())
            {
                animator.SetTrigger((now > cached ? "Add" : "Sub") + counterName);
            }

            cached = now;
        }
    }

    protected override void setText(string text)
    {
        base.setText(text);

        if (stone.Exists())
        {
            stone.Enabled = text.Length > 0;
        }
    }

    /// <summary>Writes the number; an unknown one of an invisible unit as "?".</summary>
    protected void setNumber(int? number, string format) => setText(
        number?.ToString(format, CultureInfo.CurrentCulture)
        ?? (EntityUtil.IsInvisible(Model!.TryGetOne<EntityComponent>()) ? "?" : ""));

    protected Color colorOf(AttributeColorer.State state) => state switch
    {
        AttributeColorer.State.BaseGreaterThanOriginal => modUpColor,
        AttributeColorer.State.BaseLessThanOriginal => modDownColor,
        _ => normalColor,
    };
}
