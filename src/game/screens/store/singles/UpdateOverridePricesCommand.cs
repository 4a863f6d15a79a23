/*
 * Has SinglesPricingProvider asked its ExceptionsQuestion again through the base command.
 */
using vantrel.content;

namespace vantrel.store.singles;

public sealed class UpdateOverridePricesCommand() : AskAgainCommand<SinglesPricingProvider>(SinglesPricingProvider.ExceptionsQuestion);
