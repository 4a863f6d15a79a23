/*
 * Gives tests an asset that can point to another of its kind and to rows, and a component that
 * holds one; Unloads counts the calls of OnUnloaded.
 */
using vrk.engine.content;

namespace vrk.engine.tests.content;

public sealed class Table : Asset
{
    [Authored]
    public Table? Next;

    [Authored]
    public List<Entry> Entries { get; } = [];

    public int Unloads { get; private set; }

    protected override void OnUnloaded() => Unloads++;

    public struct Entry
    {
        [Authored]
        public string Key { get; set; }

        [Authored]
        public Row? Row;
    }
}

public sealed class Reader : Component
{
    [Authored]
    public Table? Table;
}
