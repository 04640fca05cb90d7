namespace Halvex.Engine;

/// The store's own list of what it sells, and for how many stamps.
public sealed class StoreCatalogue : Record
{
    public sealed class Product
    {
        public string Id = "";

        /// A key of the text table.
        public string Title = "";
        public int Stamps;
    }

    public List<Product> Products = [];

    /// Stands for every product that is not listed.
    public Product Other = new();

    public static Product Find(string productId)
    {
        StoreCatalogue catalogue = Resources.Load<StoreCatalogue>("Data/store") ?? new();
        return catalogue.Products.Find(product => product.Id == productId) ?? catalogue.Other;
    }
}
