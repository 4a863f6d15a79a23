namespace vrk.engine.art.figures;

/// <summary>A piece of a figure. It bulges towards the one who looks and is cut into facets.</summary>
/// <param name="Outline">All around, in a circle of about size 1.</param>
internal sealed record Plate(Cut Cut, Stuff Stuff, Vector2[] Outline)
{
    public Plate Mirrored => this with { Outline = Array.ConvertAll(Outline, static point => point with { X = -point.X }) };
}
