using vrk.engine.content;

namespace vrk.engine.animation;

/// <summary>Values that hold until the next one comes.</summary>
internal sealed class StepKeys<T>((float Time, T Value)[] keys) : TrackKeys
{
    /// <returns>Null if a text is no value of the type, or names no asset of it.</returns>
    public static StepKeys<T>? Read(string text)
    {
        if (Split(text, out _) is not { } texts)
        {
            return null;
        }

        var keys = new (float Time, T Value)[texts.Length];

        for (var i = 0; i < keys.Length; i++)
        {
            if (!StepKeys.TryRead(typeof(T), texts[i].Value, out var value))
            {
                return null;
            }

            keys[i] = (texts[i].Time, (T)value!);
        }

        return new StepKeys<T>(keys);
    }

    /// <summary>The first value also counts before its time.</summary>
    public T At(float time)
    {
        var at = 0;

        while (at + 1 < keys.Length && keys[at + 1].Time <= time)
        {
            at++;
        }

        return keys[at].Value;
    }
}

internal static class StepKeys
{
    /// <summary>Reads a plain value, "none", or the name of an asset or template.</summary>
    public static bool TryRead(Type type, string text, out object? value)
    {
        if (PlainValues.IsPlain(type))
        {
            return PlainValues.TryRead(type, text, out value);
        }

        value = null;
        return !type.IsValueType && (text == "none" || Engine.Current.Resources.Find(type, text, out value) is null);
    }
}
