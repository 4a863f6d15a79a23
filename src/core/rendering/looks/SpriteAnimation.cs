using vrk.engine.drawing;

namespace vrk.core.rendering.looks;

/// <summary>Shows one cell after another of a picture that holds them in rows. Clips move the index; the effect is "cell".</summary>
public sealed class SpriteAnimation : Component
{
    [Authored]
    private int colCount = 1;

    [Authored]
    private int rowCount = 1;

    [Authored]
    private int startingCol;

    /// <summary>From the top.</summary>
    [Authored]
    private int startingRow;

    private float animationIndex;

    [Authored]
    public float AnimationIndex
    {
        get => animationIndex;
        set
        {
            var isAnother = MathF.Floor(value) != MathF.Floor(animationIndex);
            animationIndex = value;

            if (isAnother)
            {
                show();
            }
        }
    }

    protected override void OnCreated() => show();

    private void show()
    {
        var index = (int)MathF.Floor(animationIndex);
        var cells = new Vector2(Math.Max(colCount, 1), Math.Max(rowCount, 1));
        var material = this.GetComponentOrThrow<Visual>().OwnMaterial;
        material.Set("offset", new Vector2(startingCol + (index % (int)cells.X), startingRow + (index / (int)cells.X)) / cells);
        material.Set("part", Vector2.One / cells);
    }
}
