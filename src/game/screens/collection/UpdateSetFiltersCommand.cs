/*
 * Hands the set filter provider's question to the command that asks again.
 */
using vantrel.content;

namespace vantrel.collection;

public sealed class UpdateSetFiltersCommand() : AskAgainCommand<SetFiltersProvider>(SetFiltersProvider.Question);
