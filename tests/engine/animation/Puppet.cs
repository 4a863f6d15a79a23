using System.Globalization;

namespace vrk.engine.tests.animation;

/// <summary>Has members of every kind for clips to write, and writes down which calls it gets.</summary>
public sealed class Puppet : Component
{
    [Authored]
    public Vector3 Place;

    [Authored]
    public Color Shade = Color.White;

    [Authored]
    public string Word = "";

    [Authored]
    public CurveEnd Choice;

    [Authored]
    public Puppet? Friend;

    private static readonly PerGame<List<string>> calls = new(() => []);

    [Authored]
    private float secret = 1;

    [Authored]
    public float Value { get; set; }

    [Authored]
    public int Number { get; set; }

    public float Secret => secret;

    /// <summary>The calls since the last time, in one line.</summary>
    public static string TakeCalls()
    {
        var line = string.Join(' ', calls.Value);
        calls.Value.Clear();
        return line;
    }

    public void Note(string text) => calls.Value.Add(text);

    public void Count(int number) => calls.Value.Add((number + 1).ToString(CultureInfo.InvariantCulture));

    public void Hide() => SetActive(false);

    public void Vanish() => Object.DestroyNow();

    private void Whisper() => calls.Value.Add("whisper");
}
