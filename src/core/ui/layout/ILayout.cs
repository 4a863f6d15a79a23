using vrk.core.ui.space;

namespace vrk.core.ui.layout;

/// <summary>Places boxes of any kind side by side. It works only when it is read after a change.</summary>
public interface ILayout : IVersionedModel
{
    /// <summary>What is to be placed: one box for each thing, in the thing's own space.</summary>
    VersionedList<Bounds> Items { get; }

    /// <summary>A place for each item, in order. The list stays the same and is filled anew.</summary>
    ReadOnlyList<LocalTransform> Transforms { get; }

    /// <summary>Setting the same boxes again is no change.</summary>
    void SetItems(IList<Bounds>? items);

    /// <summary>Takes the boxes that things have now. A missing thing has an empty one.</summary>
    void SetItems(IList<MonoBounds?>? items);

    void ClearItems();

    /// <summary>The box that the placed items fill.</summary>
    Bounds GetEncapsulatingBounds();
}
