using System.Text;

namespace Balance;

/// <summary>Table of all offers, with their value compared to ruby for the same money.</summary>
internal static class Offers
{
    public static string Table()
    {
        var table = new StringBuilder().AppendLine("| offer | price | goods | price of the goods in ruby | more than the shop's ruby |").AppendLine("|:--|--:|:--|--:|--:|");
        foreach (var (type, id, band) in OfferContents.All)
        {
            var offer = OfferContents.Find(type, id, band)!;
            foreach (var (index, goods) in offer.GoodsByPrice.Index())
            {
                var compared = Misc.GetOfferGain(offer, index) is { } gain ? $"{goods.Sum(Misc.GetSinglePrice):0} | {gain} %" : " | ";
                table.AppendLine($"| {offer.Keyword}{(band > 0 ? $" {band}" : "")} | {offer.Prices[index]} | {string.Join(", ", goods.Select(good => good.Text))} | {compared} |");
            }
        }
        return table.ToString();
    }
}
