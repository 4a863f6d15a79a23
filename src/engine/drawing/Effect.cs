using System.Text;
using SkiaSharp;

namespace vrk.engine.drawing;

/// <summary>
/// A small shader from the content folder "effects". One that declares <c>uniform shader content</c> gets the drawn piece
/// and decides each pixel of it; any other gets a colour and returns another. <c>size</c>, the piece's size, and
/// <c>time</c>, in seconds, are set for it if it declares them.
/// </summary>
internal sealed class Effect : IDisposable
{
    private static readonly PerGame<Effects> known = new(() => new Effects());

    private Effect(SKRuntimeEffect program, bool takesContent)
    {
        Program = program;
        TakesContent = takesContent;
        Parameters =
        [
            .. program.Uniforms
                .Where(static name => name is not ("size" or "time"))
                .Select(name => (Name: name, Length: lengthOf(program, name)))
                .Where(static parameter => parameter.Length > 0),
        ];
        Pictures = [.. program.Children.Where(static name => name != "content")];
        HasSize = program.Uniforms.Contains("size");
        HasTime = program.Uniforms.Contains("time");
    }

    public SKRuntimeEffect Program { get; }

    public bool TakesContent { get; }

    /// <summary>What materials give the shader, with how many numbers each takes. All must be given: what is not is chance.</summary>
    public (string Name, int Length)[] Parameters { get; }

    /// <summary>The pictures that the shader reads from, beside the drawn piece.</summary>
    public string[] Pictures { get; }

    public bool HasSize { get; }

    /// <summary>Changes by itself, so that the screen is drawn again every frame.</summary>
    public bool HasTime { get; }

    /// <summary>The effect of that name; null, and one log entry, if there is none or its shader has a fault.</summary>
    public static Effect? Get(string name) => known.Value.Get(name);

    /// <summary>Whether materials can give it a value of that name.</summary>
    public bool Takes(string name) => Array.Exists(Parameters, parameter => parameter.Name == name) || Pictures.Contains(name);

    public void Dispose() => Program.Dispose();

    private static Effect? load(string name)
    {
        if (Engine.Current.Resources.Read($"effects/{name}.sksl") is not { } file)
        {
            Log.Error($"There is no effect \"{name}\".");
            return null;
        }

        var source = Encoding.UTF8.GetString(file);
        var takesContent = source.Contains("uniform shader content", StringComparison.Ordinal);
        var program = takesContent
            ? SKRuntimeEffect.CreateShader(source, out var faults)
            : SKRuntimeEffect.CreateColorFilter(source, out faults);

        if (program is not null)
        {
            return new Effect(program, takesContent);
        }

        Log.Error($"The effect \"{name}\" has a fault: {faults}");
        return null;
    }

    private static int lengthOf(SKRuntimeEffect program, string name)
    {
        using var trial = new SKRuntimeEffectUniforms(program);

        for (var length = 1; length <= 4; length++)
        {
            try
            {
                trial[name] = length == 1 ? 0f : new float[length];
                return length;
            }
            catch (ArgumentOutOfRangeException)
            {
                // The library tells in no other way.
            }
        }

        return 0;
    }

    private sealed class Effects : IDisposable
    {
        private readonly Dictionary<string, Effect?> byName = [];

        public Effect? Get(string name)
        {
            if (!byName.TryGetValue(name, out var effect))
            {
                byName[name] = effect = load(name);
            }

            return effect;
        }

        public void Dispose()
        {
            foreach (var effect in byName.Values)
            {
                effect?.Dispose();
            }
        }
    }
}
