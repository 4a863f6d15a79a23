namespace vantrel.server.matches;

/// <summary>All that is still to be done, the next first. Copies share it.</summary>
internal sealed record Agenda(Step First, Agenda? Rest);
