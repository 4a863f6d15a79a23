namespace vantrel.server.matches.records;

/// <summary>The rules failed in the middle of a match. The message repeats it.</summary>
internal sealed class MatchFaultException(MatchRecord match, Exception fault)
    : InvalidOperationException($"{fault.Message}\nTo see it again: ./serve --match '{match}'", fault);
