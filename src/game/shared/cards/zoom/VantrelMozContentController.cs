using vantrel.cards.data;
using vrk.core.input.modules;
using vrk.engine.ui;

namespace vantrel.cards.zoom;

/// <summary>Shows more of the card that the player looks at, once they have stayed on it for a while.</summary>
public sealed class VantrelMozContentController : Component
{
    /// <summary>Beside what the card's place asks for, in seconds.</summary>
    [Authored]
    private float MOZControllerDelay;

    /// <summary>Whether places can do without the large card or its panels. Else there are always both.</summary>
    [Authored]
    private bool RespectHangers = true;

    [Authored]
    private MozCanvasContentAggregated content = null!;

    private float delay;

    /// <summary>More of a card begins to show.</summary>
    [Authored]
    public SceneEvent<DataComposition> OnMozStarted { get; } = new();

    /// <summary>It no longer does.</summary>
    [Authored]
    public SceneEvent<DataComposition> OnMozEnded { get; } = new();

    /// <summary>What the player looks at, before more of it shows too.</summary>
    public DataComposition? Source { get; private set; }

    /// <summary>What is shown of it; null while that is nothing.</summary>
    public DataComposition? Card => content.TargetData;

    /// <summary>Call it once per frame with what the player looks at.</summary>
    public void Follow(MozSource? looked)
    {
        if (looked?.Card != Source)
        {
            hide();
            (Source, delay) = (looked?.Card, (looked?.Delay ?? 0) + MOZControllerDelay);
        }
        else
        {
            delay -= Time.Delta;
        }

        if (looked is not { } source || source.Type == MOZType.None)
        {
            hide();
        }
        else if (delay <= 0 || MozPointer.IsAsked)
        {
            show(source);
        }
    }

    protected override void OnDisabled() => Follow(null);

    /// <summary>It costs what is printed on it: what it costs at the moment shows on the small card.</summary>
    private static DataComposition copyOf(DataComposition shown)
    {
        if (shown.TryGetOne<CardCostData>() is not { StrippedPips: true })
        {
            return shown.ShallowClone();
        }

        var copy = shown.Clone();
        copy.GetOne<CardCostData>().ResetManaCostFromArchetype();
        return copy;
    }

    private void show(in MozSource source)
    {
        if (Card is null)
        {
            content.Activate(copyOf(source.Card), RespectHangers ? source.Type : MOZType.Copy);
            OnMozStarted.Invoke(source.Card);
            EventSystem.Current.NoteReading();
        }

        content.Place(source);
    }

    private void hide()
    {
        if (Card is not null)
        {
            content.Deactivate();
            OnMozEnded.Invoke(Source!);
        }
    }
}
