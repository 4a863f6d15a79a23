using SkiaSharp;
using vrk.engine.content;

namespace vrk.engine.drawing;

/// <summary>
/// An effect with the values of its parameters. Several pieces can share one: a change shows on all of them. A piece
/// that needs values of its own takes its <see cref="Visual.OwnMaterial"/>.
/// </summary>
public sealed class Material : Asset
{
    private readonly Dictionary<string, float[]> numbers = [];
    private readonly Dictionary<string, SKImage> pictures = [];
    private readonly List<Visual> users = [];
    private SKColorFilter? filter;
    private string effect = "";

    /// <summary>The name of a shader in the content folder "effects". An unknown one draws the piece plainly.</summary>
    [Authored]
    public string Effect
    {
        get => effect;
        set
        {
            effect = value;
            changed();
        }
    }

    /// <summary>How strong the effect is, from 0 to 1: the shader's number "amount".</summary>
    [Authored]
    public float Amount
    {
        get => numbers.TryGetValue("amount", out var value) ? value[0] : 0;
        set => Set("amount", value);
    }

    /// <summary>The shader's colour "color".</summary>
    [Authored]
    public Color Color
    {
        get => numbers.TryGetValue("color", out var value) ? new Color(value[0], value[1], value[2], value[3]) : Color.Clear;
        set => Set("color", value);
    }

    /// <summary>The piece that has this material to itself.</summary>
    internal Visual? Owner { get; private init; }

    public void Set(string name, float value) => set(name, [value]);

    public void Set(string name, Vector2 value) => set(name, [value.X, value.Y]);

    public void Set(string name, Color value) => set(name, [value.R, value.G, value.B, value.A]);

    /// <summary>Gives the shader a picture to read from. It stays the caller's.</summary>
    public void Set(string name, SKImage picture)
    {
        pictures[name] = picture;
        changed();
    }

    internal Material CopyFor(Visual owner)
    {
        var copy = new Material { Owner = owner, effect = effect };

        foreach (var (name, value) in numbers)
        {
            copy.numbers[name] = value;
        }

        foreach (var (name, picture) in pictures)
        {
            copy.pictures[name] = picture;
        }

        return copy;
    }

    internal void Join(Visual user) => users.Add(user);

    internal void Leave(Visual user) => users.Remove(user);

    internal void Paint(Painter painter, Visual visual, Vector2 size)
    {
        var program = effect.Length == 0 ? null : drawing.Effect.Get(effect);

        if (program is null)
        {
            visual.Paint(painter, size);
        }
        else if (program.TakesContent)
        {
            paintContent(program, painter, visual, size);
        }
        else
        {
            paintFiltered(program, painter, visual, size);
        }

        if (program is { HasTime: true })
        {
            visual.Changed();
        }
    }

    private static SKRect reach(Visual visual, Vector2 size) =>
        new(-visual.Bleed, -visual.Bleed, size.X + visual.Bleed, size.Y + visual.Bleed);

    private void set(string name, float[] value)
    {
        if (!numbers.TryGetValue(name, out var old) || !old.AsSpan().SequenceEqual(value))
        {
            numbers[name] = value;
            changed();
        }
    }

    private void changed()
    {
        filter?.Dispose();
        filter = null;

        foreach (var user in users)
        {
            user.Changed();
        }
    }

    private void paintFiltered(Effect program, Painter painter, Visual visual, Vector2 size)
    {
        if (filter is null || program.HasTime || program.HasSize)
        {
            filter?.Dispose();
            using var uniforms = fill(program, size);
            filter = program.Program.ToColorFilter(uniforms);
        }

        painter.Filter = filter;
        visual.Paint(painter, size);
        painter.Filter = null;
    }

    private void paintContent(Effect program, Painter painter, Visual visual, Vector2 size)
    {
        var bounds = reach(visual, size);
        using var content = painter.Record(bounds, visual, size);

        // Without the matrix the content would begin at the origin, not at the corner of what reaches over the piece.
        using var contentShader = content.ToShader(
            SKShaderTileMode.Decal, SKShaderTileMode.Decal, SKFilterMode.Linear, SKMatrix.CreateTranslation(bounds.Left, bounds.Top), bounds);
        using var uniforms = fill(program, size);
        using var children = new SKRuntimeEffectChildren(program.Program) { ["content"] = contentShader };

        foreach (var (name, picture) in pictures)
        {
            if (program.Program.Children.Contains(name))
            {
                children[name] = picture.ToShader(SKShaderTileMode.Repeat, SKShaderTileMode.Repeat);
            }
        }

        using var shader = program.Program.ToShader(uniforms, children);
        var paint = painter.Fill(Color.White);
        paint.Shader = shader;
        painter.Canvas.DrawRect(bounds, paint);
    }

    private SKRuntimeEffectUniforms fill(Effect program, Vector2 size)
    {
        var uniforms = new SKRuntimeEffectUniforms(program.Program);

        foreach (var (name, length) in program.Parameters)
        {
            if (numbers.TryGetValue(name, out var value) && value.Length != length)
            {
                Log.Error($"The effect \"{effect}\" takes {length} and not {value.Length} numbers for \"{name}\".");
                numbers.Remove(name);
                value = null;
            }

            uniforms[name] = length == 1 ? value?[0] ?? 0 : value ?? new float[length];
        }

        if (program.HasSize)
        {
            uniforms["size"] = new[] { size.X, size.Y };
        }

        if (program.HasTime)
        {
            uniforms["time"] = (float)(Time.Now % 3600);
        }

        return uniforms;
    }
}
