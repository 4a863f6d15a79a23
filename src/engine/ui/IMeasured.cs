namespace vrk.engine.ui;

/// <summary>
/// A component that knows how large its object should be, such as a text. Layout asks for the width first; when it asks for
/// the height, the object has got its width. Call <see cref="Layout.Changed"/> when the answer would be another one.
/// </summary>
public interface IMeasured
{
    LayoutNeed Measure(LayoutAxis axis);
}
