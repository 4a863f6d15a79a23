/*
 * Steps an index through the items of the list and, before each step, compares the list's change
 * count with the one taken at the start.
 */
using System.Collections;

namespace vrk.core.containers;

public partial class VersionedList<T>
{
    /// <summary>Walks the items in order. Fails once the list has changed.</summary>
    public struct Enumerator : IEnumerator<T>
    {
        private readonly VersionedList<T> list;
        private readonly int changes;
        private int next;

        internal Enumerator(VersionedList<T> list)
        {
            this.list = list;
            changes = list.changes;
            Current = default!;
        }

        public T Current { get; private set; }

        readonly object? IEnumerator.Current => Current;

        public bool MoveNext()
        {
            // Checked before the end, so a change made while the last item is handled is caught
            // too.
            if (changes != list.changes)
            {
                throw new InvalidOperationException("The list was changed while it was walked.");
            }

            // With two items next goes 0, 1, 2, and the third call finds it equal to the count.
            if (next >= list.count)
            {
                return false;
            }

            Current = list.items[next++];
            return true;
        }

        public readonly void Dispose()
        {
        }

        readonly void IEnumerator.Reset() => throw new NotSupportedException();
    }
}
