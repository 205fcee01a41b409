#pragma once

#include <string>

// A discounted pack of the remote configuration. A count of 0 or less: the pack has none of these.
struct SpecialOffer {
    std::string product;  // the entry of the catalogue that it is sold as
    double price = 0;
    int discount = 0;  // percent
    std::string multiplier;
    std::string packType;  // which view shows it
    int diamond = 0;
    int fly = 0;
    int area = 0;
    int color = 0;
    int bow = 0;  // hammers
    int boomer = 0;
    int glow = 0;
    int lives = 0;  // minutes without limit

    static void Fields(auto& field, auto& offer) {
        field("product", offer.product);
        field("price", offer.price);
        field("discount", offer.discount);
        field("multiplier", offer.multiplier);
        field("packType", offer.packType);
        field("diamond", offer.diamond);
        field("fly", offer.fly);
        field("area", offer.area);
        field("color", offer.color);
        field("bow", offer.bow);
        field("boomer", offer.boomer);
        field("glow", offer.glow);
        field("lives", offer.lives);
    }
};
