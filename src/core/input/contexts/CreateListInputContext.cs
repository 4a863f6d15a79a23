using vrk.engine.ui;

namespace vrk.core.input.contexts;

/// <summary>Has the open list of a <see cref="DropDown"/> take all keys, whatever lies below it. They begin at the chosen option.</summary>
public sealed class CreateListInputContext : CreateHeirarchicalInputContext
{
    private readonly List<Selectable> chosen = [];

    /// <summary>The one in which the list opens.</summary>
    public override int Layer =>
        EventSystem.Current.Exists() && EventSystem.Current.Object.TryGetComponent<InputContextManager>(out var contexts)
            ? contexts.ActiveContext?.Layer ?? 0
            : 0;

    protected override List<Selectable> prioritizedSelectables => chosen;

    /// <summary>What comes before the player now would lie below the list.</summary>
    protected override void OnFrame()
    {
        base.OnFrame();

        if (IsCovered && Object.GetComponentInParents<DropDown>() is var owner && owner.Exists())
        {
            owner.Close();
        }
    }

    private protected override void collect(List<Selectable> found)
    {
        base.collect(found);
        chosen.Clear();
        chosen.AddRange(found.Where(static control => control is DropDownItem { IsChosen: true }));
    }
}
