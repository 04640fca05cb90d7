namespace Halvex.Engine;

/// Proof of one purchase.
public sealed record Receipt(string ProductId, string TransactionId, DateTime Time);
