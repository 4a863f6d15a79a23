/*
 * Holds an effect's name, numbers and pictures, and draws pieces through the shader they describe.
 * Pieces register with Join and unregister with Leave; each change to a value tells them that they
 * changed and drops the colour filter built from the old values. Paint chooses the way for each
 * drawing: plainly without a known effect, through a shader that reads the piece's recorded
 * content, or through a colour filter. Both effect ways get their numbers from fill, which checks
 * them against what the shader takes.
 */
using SkiaSharp;
using vrk.engine.content;

namespace vrk.engine.drawing;

/// <summary>
/// An effect with the values of its parameters. Several pieces can share one: a change shows on all of them. A piece
/// that needs values of its own takes its <see cref="Visual.OwnMaterial"/>.
/// </summary>
public sealed class Material : Asset, IFaultFinder
{
    /// <summary>
    /// Length is how many of the four components were given: 1, 2 or 4. The rest are zero, and 0 as
    /// a length means that nothing was set.
    /// </summary>
    private readonly Dictionary<string, (Vector4 Value, int Length)> numbers = [];
    private readonly Dictionary<string, Picture> pictures = [];
    private readonly List<Visual> users = [];
    /// <summary>
    /// Built on demand for effects that do not read the content. Null means that the next such
    /// drawing has to build it.
    /// </summary>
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
        get => GetNumber("amount");
        set => Set("amount", value);
    }

    /// <summary>The shader's colour "color".</summary>
    [Authored]
    public Color Color
    {
        get => GetColor("color");
        set => Set("color", value);
    }

    /// <summary>The other parameters of the shader that a file gives.</summary>
    [Authored]
    private EffectValue[] values
    {
        set
        {
            foreach (var given in value)
            {
                given.GiveTo(this);
            }
        }
    }

    /// <summary>The piece that has this material to itself.</summary>
    internal Visual? Owner { get; private init; }

    /// <summary>Whether the effect has a parameter of that name, so that a value for it would show.</summary>
    public bool Has(string name) => effect.Length > 0 && drawing.Effect.Get(effect)?.Takes(name) == true;

    /// <summary>The value of a parameter; 0 if it has none.</summary>
    public float GetNumber(string name) => get(name).X;

    public Color GetColor(string name) => get(name) is var value ? new Color(value.X, value.Y, value.Z, value.W) : default;

    public Picture? GetPicture(string name) => pictures.GetValueOrDefault(name);

    public void Set(string name, float value) => set(name, new Vector4(value, 0, 0, 0), 1);

    public void Set(string name, Vector2 value) => set(name, new Vector4(value, 0, 0), 2);

    public void Set(string name, Color value) => set(name, new Vector4(value.R, value.G, value.B, value.A), 4);

    /// <summary>Gives the shader a picture to read from, which is stretched over the drawn piece and repeats beyond it.</summary>
    public void Set(string name, Picture? picture)
    {
        var old = GetPicture(name);

        // Setting the same picture again ends here, so users neither leave and rejoin it nor get
        // drawn again.
        if (old == picture)
        {
            return;
        }

        // Users registered with the old picture in Join, so they have to move to the new one here;
        // otherwise a later Leave would not match.
        foreach (var user in users)
        {
            old?.Leave(user);
            picture?.Join(user);
        }

        // A null is not stored: Join and Leave call each stored picture without a check, and
        // FindFaults would still report the name.
        if (picture is null)
        {
            pictures.Remove(name);
        }
        else
        {
            pictures[name] = picture;
        }

        changed();
    }

    IEnumerable<string> IFaultFinder.FindFaults()
    {
        if (effect.Length == 0 || drawing.Effect.Get(effect) is not { } program)
        {
            yield break;
        }

        foreach (var name in numbers.Keys.Concat(pictures.Keys).Where(name => !program.Takes(name)))
        {
            yield return $"The effect \"{effect}\" has no parameter \"{name}\"."
                + Nearest.Hint(name, program.Parameters.Select(known => known.Name).Concat(program.Pictures));
        }
    }

    /// <summary>
    /// Fills the fields directly, so nobody is told of a change. Pictures are shared, not
    /// duplicated, and the copy starts without users or filter: the owner still has to Join it.
    /// </summary>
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

    internal void Join(Visual user)
    {
        users.Add(user);

        foreach (var picture in pictures.Values)
        {
            picture.Join(user);
        }
    }

    internal void Leave(Visual user)
    {
        users.Remove(user);

        foreach (var picture in pictures.Values)
        {
            picture.Leave(user);
        }
    }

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

        // Time moves on without any value being set, so the piece marks itself as changed after
        // each drawing to be drawn again.
        if (program is { HasTime: true })
        {
            visual.Changed();
        }
    }

    private Vector4 get(string name) => numbers.GetValueOrDefault(name).Value;

    private void set(string name, Vector4 value, int length)
    {
        // The length counts too: 1 as a single number and (1, 0) as a pair hold the same vector
        // but are different values.
        if (!numbers.TryGetValue(name, out var old) || old != (value, length))
        {
            numbers[name] = (value, length);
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
        // A filter has its numbers baked in. It can be reused only if they depend on neither the
        // moment nor the size, which can differ between pieces that share the material.
        if (filter is null || program.HasTime || program.HasSize)
        {
            filter?.Dispose();
            using var uniforms = fill(program, size);
            filter = program.Program.ToColorFilter(uniforms);
        }

        painter.Paint(visual, size, filter);
    }

    private void paintContent(Effect program, Painter painter, Visual visual, Vector2 size)
    {
        var bounds = visual.Bounds;
        // With a running time each drawing differs, so a kept result would be out of date at once.
        var kept = program.HasTime ? null : visual.EffectPicture;

        if (kept?.TryShow(painter, bounds) == true)
        {
            return;
        }

        var shader = makeShader(program, painter, visual, size, bounds);
        // The paint brings the opacity and filter of the surroundings. Record draws the content
        // without them, so they apply only once.
        var paint = painter.Fill(Color.White);
        paint.Shader = shader;
        painter.Canvas.DrawRect(bounds, paint);

        // Without a keeper the shader is disposed of here after drawing; otherwise it is handed
        // over and must stay alive.
        if (kept is null)
        {
            shader.Dispose();
        }
        else
        {
            kept.Keep(shader);
        }
    }

    private SKShader makeShader(Effect program, Painter painter, Visual visual, Vector2 size, SKRect bounds)
    {
        using var content = painter.Record(bounds, visual, size);

        // Without the matrix the content would begin at the origin, not at the corner of what reaches over the piece.
        using var contentShader = content.ToShader(
            SKShaderTileMode.Decal, SKShaderTileMode.Decal, SKFilterMode.Linear, SKMatrix.CreateTranslation(bounds.Left, bounds.Top), bounds);
        using var uniforms = fill(program, size);
        using var children = new SKRuntimeEffectChildren(program.Program) { ["content"] = contentShader };

        foreach (var name in program.Pictures)
        {
            if (GetPicture(name)?.Pixels is { } pixels)
            {
                // Maps picture pixels to the piece's units: a picture 50 wide on a piece 200 wide
                // is scaled by 4 and so spans it once.
                var toPiece = SKMatrix.CreateScale(size.X / pixels.Width, size.Y / pixels.Height);
                children[name] = pixels.ToShader(SKShaderTileMode.Repeat, SKShaderTileMode.Repeat, new SKSamplingOptions(SKFilterMode.Linear), toPiece);
            }
        }

        return program.Program.ToShader(uniforms, children);
    }

    private SKRuntimeEffectUniforms fill(Effect program, Vector2 size)
    {
        var uniforms = new SKRuntimeEffectUniforms(program.Program);

        Span<float> value = stackalloc float[4];

        foreach (var (name, length) in program.Parameters)
        {
            var given = numbers.GetValueOrDefault(name);

            // A pair given for a colour of four numbers is logged and removed, so the shader gets
            // zeros and the next drawing does not log it again. A length of 0 is no mistake and
            // gives zeros silently.
            if (given.Length != length && given.Length > 0)
            {
                Log.Error($"The effect \"{effect}\" takes {length} and not {given.Length} numbers for \"{name}\".");
                numbers.Remove(name);
                given = default;
            }

            // Overwrites all four places, so nothing of the previous parameter remains in the
            // shared buffer.
            given.Value.CopyTo(value);
            uniforms[name] = length == 1 ? value[0] : value[..length];
        }

        if (program.HasSize)
        {
            uniforms["size"] = new[] { size.X, size.Y };
        }

        if (program.HasTime)
        {
            // Starts again from 0 every 3600, so 3725 becomes 125. A float that grew on and on
            // would lose its fine steps.
            uniforms["time"] = (float)(Time.Now % 3600);
        }

        return uniforms;
    }
}
