#pragma once

class Driver;

/// Turns the calendar to the month, and drags the chip onto that day.
void PlaceAppointment(Driver& driver, int chip, int month, int date);
