using System.Collections;
using vrk.core.errors;

namespace vrk.core.commands;

/// <summary>An operation that tells how it ended.</summary>
public interface IFailable : IEnumerator
{
    /// <summary>The outcome, once the operation has completed.</summary>
    ErrorInfo Status { get; }

    bool Completed { get; }
}
