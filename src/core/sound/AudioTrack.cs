using System.Collections;

namespace vrk.core.sound;

/// <summary>Sounds that are played one after the other, once: a piece of music that never ends, or an opening before it.</summary>
public sealed class AudioTrack : IReadOnlyList<string>
{
    [Authored]
    private string name = "";

    /// <summary>The sounds' names.</summary>
    [Authored]
    private string[] sequence = [];

    public string Name => name;

    public IReadOnlyList<string> Sequence => sequence;

    public int Count => sequence.Length;

    public string this[int index] => sequence[index];

    public IEnumerator<string> GetEnumerator() => ((IEnumerable<string>)sequence).GetEnumerator();

    public override string ToString() => $"[AudioTrack: Name={name}, Count={Count}]";

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
