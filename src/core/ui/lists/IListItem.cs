namespace vrk.core.ui.lists;

/// <summary>Shows one item of a list.</summary>
public interface IListItem : IGameObject
{
    object? Data { get; set; }

    bool Selected { get; set; }

    /// <summary>The item's place in the list.</summary>
    int Index { get; set; }
}
