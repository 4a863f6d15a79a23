namespace vantrel.tools;

/// <param name="Branch">The branch of the content whose manifest lists it.</param>
/// <param name="Name">What it is called in all its versions.</param>
/// <param name="Files">Their paths below the content folder.</param>
internal sealed record PlannedBundle(string Branch, string Name, IReadOnlyList<string> Files);
